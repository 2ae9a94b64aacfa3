/*
 * On start, compares the screen's aspect with the standard one, 1.5 by default, and changes
 * nothing unless the screen is narrower, as 1024 by 768 is with 1.33. Then it sets the camera's
 * aspect and, with a living root, the shared scale and the root's fit.
 */
namespace Game;

/// <summary>Fits a camera of its own to screens that are narrower than the narrowest layout.</summary>
public class CameraFitAdjustor : Component
{
    [Stored] public float standard_width = 960;
    [Stored] public float standard_height = 640;
    [Stored] public UiRoot? uiroot;

    public float device_width { get; private set; }

    public float device_height { get; private set; }

    public Camera? mCamera { get; private set; }

    protected override void OnStart()
    {
        mCamera = GetComponent<Camera>();
        (device_width, device_height) = (Screen.Width, Screen.Height);
        if (device_width / device_height >= standard_width / standard_height)
            return;
        if (mCamera != null)
            mCamera.Aspect = device_width / device_height;
        if (uiroot.Alive() is not { } root)
            return;
        // Read before Fit changes below, since that can alter the root's scale.
        var sourceScale = 1 / root.Owner.LocalScale.x;
        if (LogicApp.instance.Alive() is { } app)
            app.SourceScale = sourceScale;
        else
            QVAdapt.instance.SourceScale = sourceScale;
        root.Fit = FitMode.Width;
    }
}
