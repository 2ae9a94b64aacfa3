namespace Game;

/// <summary>The role window. A name that the server proposes may come before there is a window to show it.</summary>
public class ChooseRoleMediator : UITemplateMediator<ChooseRoleView>
{
    private readonly CharSelectService m_service = CharSelectService.instance;
    private string? m_userName;

    public ChooseRoleMediator()
    {
        GameInstance.signals.roleChoose.setRandomName.AddListener(SetRandomName);
    }

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        View?.signals?.RandomName.AddListener(RandomName);
        View?.signals?.RegisterRole.AddListener(RegisterRole);
        if (m_userName != null)
            View?.SetUserName(m_userName);
        m_userName = null;
    }

    /// <summary>The next to see the window may be somebody else.</summary>
    public override void OnHide()
    {
        base.OnHide();
        View.Alive()?.SetUserName("");
    }

    public void RandomName() => m_service.SendToGetRandomName();

    public void RegisterRole(string name) => m_service.SendToRegisterRole(name);

    public void SetRandomName(string name)
    {
        if (View.Alive() is { } view)
            view.SetUserName(name);
        else
            m_userName = name;
    }
}
