namespace Game;

/// <summary>Holds the model previews that panels show.</summary>
public class ModelRTTMgr : QVSingleton<ModelRTTMgr>
{
}
