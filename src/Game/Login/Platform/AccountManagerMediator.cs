namespace Game;

/// <summary>The account window: has the login server change passwords.</summary>
public class AccountManagerMediator : UITemplateMediator<AccountManagerView>
{
    /// <summary>Shows the window to who was refused: his password takes the keys.</summary>
    internal const string AfterRefusal = "AfterRefusal";

    private readonly LoginService m_service = LoginService.instance;

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        View?.signals?.changeMission.AddListener(ChangeMission);
    }

    public override void OnShow(object?[]? args)
    {
        base.OnShow(args);
        View.Alive()?.UpdateBaseInfo();
        if (args is [AfterRefusal])
            View.Alive()?.m_missionInput.SelectAll();
    }

    public void ChangeMission(string account, string missionWord, string newMissionWord) =>
        m_service.AtLoginServer(() => m_service.SendToChangeMissionWord(account, missionWord, newMissionWord));
}
