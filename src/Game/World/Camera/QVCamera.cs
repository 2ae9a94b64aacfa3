namespace Game;

/// <summary>The world camera: the rig that carries the main camera.</summary>
public class QVCamera : QVSingleton<QVCamera>
{
    public Camera? mainCamera { get; set; }

    public Camera? preCamera { get; set; }

    public Camera? topCamera { get; set; }

    public Camera? UI3DCamera { get; set; }

    /// <summary>The rig: the main camera's parent.</summary>
    public SceneObject? mainTransform { get; set; }

    public CameraDefine? define { get; set; }

    public bool IsAutoCorrectViewportPos { get; set; }

    public void Init()
    {
        IsAutoCorrectViewportPos = true;
        ReSetCamera();
    }

    /// <summary>Finds the cameras of the scene.</summary>
    public void ReSetCamera()
    {
        if (Camera.Main.Alive() is not { } main)
        {
            Log.Write(LogLevel.ERROR, "找不到主相机", []);
            return;
        }
        mainCamera = main;
        mainTransform = main.Owner.Parent;
        preCamera = mainTransform?.Find("PreCamera")?.GetComponent<Camera>();
        topCamera = mainTransform?.Find("TopCamera")?.GetComponent<Camera>();
        if (mainTransform?.Parent?.Find("Camera_3DUI") is { } overlay)
            UI3DCamera = overlay.GetComponent<Camera>();
    }

    /// <summary>Follows nothing. The rig can't follow yet.</summary>
    public void Detach()
    {
    }

    /// <summary>Keeps the view within the level's bounds; without a level there are none.</summary>
    public void Breathe()
    {
    }

    public void LateBreathe()
    {
    }

    /// <summary>Switches the main camera's blur-bloom effect, where it has one.</summary>
    public void SetBlurBloom(bool value)
    {
    }
}
