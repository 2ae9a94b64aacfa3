namespace Game;

/// <summary>The world camera: the rig that carries the main camera.</summary>
public class QVCamera : QVSingleton<QVCamera>
{
    private Vector3 m_relaPosition;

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

    /// <summary>Follows an object from a place beside it, looking at it.</summary>
    public void AttachTo(SceneObject tran, Vector3 localPosition)
    {
        if (mainTransform.Alive() is not { } rig)
            return;
        rig.SetParent(tran);
        rig.LocalPosition = localPosition;
        rig.LookAt(tran.Position);
        m_relaPosition = rig.Position - tran.Position;
    }

    /// <summary>Follows an object as it followed the last one: just as far away, turned the same way.</summary>
    public void AttachTo(SceneObject tran)
    {
        if (mainTransform.Alive() is not { } rig)
            return;
        var rotation = rig.LocalRotation;
        rig.Position = tran.Position + m_relaPosition;
        rig.SetParent(tran);
        rig.LocalRotation = rotation;
    }

    /// <summary>Follows nothing; the view stays where it is.</summary>
    public void Detach() => mainTransform.Alive()?.SetParent(AppRoot.instance.Alive()?.Owner);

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
        if (mainCamera.Alive()?.GetComponent<ImageEffectBloom>() is { } bloom)
            bloom.Enabled = value;
    }
}
