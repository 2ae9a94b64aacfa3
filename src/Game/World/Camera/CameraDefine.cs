namespace Game;

/// <summary>Tuning of the world camera, set on the application root.</summary>
public class CameraDefine
{
    public float MainCameraRotateSpeed = 150;
    public float MainCameraCurveSpeed = 30;
    public float MainCameraScrollSpeed = 3;
}
