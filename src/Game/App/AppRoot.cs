namespace Game;

/// <summary>Base of the application's root object.</summary>
public abstract class AppRoot : Component
{
    /// <summary>The root once the main scene has started.</summary>
    public static AppRoot? instance { get; set; }

    /// <summary>Tuning of the world camera, set in the scene.</summary>
    [Stored]
    public CameraDefine? cameraDefine;
}
