namespace Game;

/// <summary>Switches from the world's camera to one of the sequence.</summary>
public class ActionCameraEvent : TimelineEvent
{
    [Stored] public Camera? m_ActiveCamera;

    public override void FireEvent()
    {
        if (m_ActiveCamera.Alive() is null)
            EngineLog.Info("there is null active camera");
        else
            activeCamera();
    }

    public void activeCamera() => CutSceneMgr.SwitchTo(m_ActiveCamera);
}
