namespace Game;

/// <summary>The account window: has the login server change passwords.</summary>
public class AccountManagerMediator : UITemplateMediator<AccountManagerView>
{
    /// <summary>Shows the window for who is to sign in anew: it's the password that was wrong, or has been changed.</summary>
    internal const string AfterAnswer = "AfterAnswer";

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
        if (args is [AfterAnswer])
            View.Alive()?.m_missionInput.SelectAll();
    }

    public void ChangeMission(string account, string missionWord, string newMissionWord) =>
        m_service.AtLoginServer(() => m_service.SendToChangeMissionWord(account, missionWord, newMissionWord));
}
