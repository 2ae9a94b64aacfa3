namespace Game;

/// <summary>The world camera: the rig that carries the main camera.</summary>
public class QVCamera : QVSingleton<QVCamera>
{
    public CameraDefine? define { get; set; }

    /// <summary>Follows nothing. The rig can't follow yet.</summary>
    public void Detach()
    {
    }
}
