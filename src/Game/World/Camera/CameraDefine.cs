namespace Game;

/// <summary>Tuning of the world camera, set on the application root.</summary>
public class CameraDefine
{
    /// <summary>Degrees a second for one unit of pointer movement.</summary>
    public float MainCameraRotateSpeed = 150;

    /// <summary>The share of its height that the camera keeps at each zoom step from 0 to 0.6.</summary>
    public Curve MainCameraYCurve = Curve.Linear(0, 1, 0.6f, 0.4f);

    public float MainCameraCurveSpeed = 30;
    public float MainCameraScrollSpeed = 3;
}
