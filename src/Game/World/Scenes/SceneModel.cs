namespace Game;

/// <summary>State of the scene feature; it holds nothing of its own.</summary>
public class SceneModel
{
}
