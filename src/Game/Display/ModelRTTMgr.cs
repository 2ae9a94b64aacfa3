namespace Game;

/// <summary>Holds the model previews that panels show.</summary>
public class ModelRTTMgr
{
    public static ModelRTTMgr instance { get; } = new();
}
