namespace Game;

/// <summary>Loads sprite atlases when a sprite first asks for them.</summary>
public class UIDynamicAtlas : QVSingleton<UIDynamicAtlas>
{
}
