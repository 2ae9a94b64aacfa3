/*
 * Completes at once if the scene is already current; otherwise it listens to switchComplete until
 * that signal brings the wanted id.
 */
namespace Game;

/// <summary>A queue step that lasts until the client is in a scene.</summary>
public class WaitSwitchCompleteOper(uint id) : Oper
{
    private readonly uint m_Id = id;

    internal bool LeadsToRing => QVScene.IsRing(m_Id);

    public override void Execute()
    {
        base.Execute();
        WriteLog(LogLevel.INFO, $"SwitchSceneOper Execute {m_Id}");
        if (GameInstance.scene.sceneId == m_Id)
        {
            WriteLog(LogLevel.INFO, $"SwitchSceneOper Execute cur {m_Id}");
            Complete();
            return;
        }
        GameInstance.signals.scene.switchComplete.AddListener(OnSwitched);
    }

    public override string ToString() => $"WaitSwitchCompleteOper sceneId = {m_Id}";

    private void OnSwitched(uint scene, string name, byte type)
    {
        // Another scene's arrival leaves the listener in place, so the step goes on waiting.
        if (scene != m_Id)
            return;
        // Without this, a later return to the same scene would complete the step again.
        GameInstance.signals.scene.switchComplete.RemoveListener(OnSwitched);
        Complete();
    }
}
