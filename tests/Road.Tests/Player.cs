using Sample.Servers;

namespace Game.Road;

/// <summary>The person at the client: looks at its windows by panel id and uses what stands in them.</summary>
internal sealed class Player(RunningClient client)
{
    private const string Password = "river stone";

    /// <summary>The server buttons of the open tab.</summary>
    public IEnumerable<SceneObject> Servers =>
        Window(EUIPanel.eServerListUI).Find("Servers")!.Children.Where(static server => server.ActiveInHierarchy);

    public static string NameOf(SceneObject server) => StringHelper.ParseText(server.Find("NameLbl")!.GetComponent<Label>()!.Text)!;

    /// <summary>An account with a keeper, who is about to play for the first time on this machine.</summary>
    public static void AddMira(LocalServers servers)
    {
        var account = servers.Accounts.Create("mira", Password)!;
        account.StartSession("s25");
        servers.Accounts.CreateRole(account, "Fernfoot", 111010);
    }

    public void EnterTown() => Enter(1010600);

    public void Enter(uint place)
    {
        ChooseServer("25-Tidegate (new)");
        SignIn("mira", Password);
        client.Await(() => GameInstance.scene is { IsLoading: false } scene && scene.sceneId == place, $"Place {place}");
    }

    public SceneObject Window(uint panel)
    {
        Await(panel);
        return ((UITemplateMediator)GameInstance.ui.GetUIControl(panel)!).m_view!.Owner;
    }

    /// <summary>Waits until a window is open and has come to rest.</summary>
    public void Await(uint panel)
    {
        client.Await(() => GameInstance.ui.GetUIControl(panel) is UITemplateMediator { m_view.activeSelf: true } window && window.IsShow(), $"Panel {panel}");
        Host.Step(5);
    }

    /// <summary>The open windows. The shield against clicks counts as open from its first use on, also when it is down.</summary>
    public static List<uint> Open =>
        [.. GameInstance.ui.GetAllIsShowUI().Where(static panel =>
            panel != EUIPanel.eBannedClick || ((UITemplateMediator)GameInstance.ui.GetUIControl(panel)!).m_view!.Owner.ActiveSelf)];

    /// <summary>The windows that stay open once nothing moves any more.</summary>
    public List<uint> Settled()
    {
        Host.Step(60);
        return Open;
    }

    public void Click(uint panel, string path) => Click(Find(panel, path), $"\"{path}\" of panel {panel}");

    /// <summary>Clicks as soon as nothing covers the place. What is switched off feels nothing, so there the click goes at once.</summary>
    public void Click(SceneObject target, string name)
    {
        client.Await(() => WidgetEvents.IsReachable(target) || target.GetComponent<Collider>() is { Enabled: false }, $"A free way to {name}", 5);
        client.Click(target);
        Host.Step(5);
    }

    public void Write(uint panel, string path, string text) => client.Write(Find(panel, path), text);

    public string Text(uint panel, string path) => Find(panel, path).GetComponent<Label>()!.Text;

    public InputField Field(uint panel, string path) => Find(panel, path).GetComponent<InputField>()!;

    /// <summary>From the first window or the account window to a server of the top tab.</summary>
    public void ChooseServer(string name)
    {
        if (GameInstance.ui.GetUIControl(EUIPanel.eAccountManagerUI)?.IsShow() != true)
            Click(EUIPanel.eLoginUI, "Account");
        Click(EUIPanel.eAccountManagerUI, "Sheet/Server");
        client.Click(Servers.Single(server => NameOf(server) == name));
        Await(EUIPanel.eAccountManagerUI);
    }

    public void SignIn(string account, string password)
    {
        Write(EUIPanel.eAccountManagerUI, "Sheet/Name", account);
        Write(EUIPanel.eAccountManagerUI, "Sheet/Password", password);
        client.Strike(KeyCode.Return);
        Host.Step(5);
    }

    /// <summary>Agrees to the rules of the account platform, and takes one of its ways to sign in.</summary>
    public void Agree(string way)
    {
        Await(EUIPanel.eTarvokPlatformLoginType);
        Settled();
        Click(EUIPanel.eTarvokPlatformLoginType, "TypeNode/Agreement/AgreementToggle");
        Click(EUIPanel.eTarvokPlatformLoginType, "TypeNode/" + way);
    }

    /// <summary>Answers the platform's own window.</summary>
    public void Choose(string caption)
    {
        client.Await(static () => SceneObject.FindActive<PlatformDialog>() != null, "The platform's window");
        Host.Step(2);
        client.Click(SceneObject.FindActive<PlatformDialog>()!.choices.Owner.Children
            .Single(choice => choice.Find("Caption")!.GetComponent<Label>()!.Text == caption));
        Host.Step(5);
    }

    /// <summary>Taps through a talk like a person in a hurry, and on when the words are over. That begins no new talk and ends none.</summary>
    /// <param name="touched">Where; null is the middle of the screen.</param>
    public void HearOut(SceneObject? touched = null)
    {
        Await(EUIPanel.eDialogPlot1);
        touched ??= Window(EUIPanel.eDialogPlot1);
        Host.Step(30);
        Assert.True(GameInstance.scene.CurSceneType == GameSceneType.FightScene || !UIInstance.Root!.hudRoot!.ActiveSelf, "Names lie over the talk");
        var talks = 0;
        GameInstance.signals.commanUI.OnShow.AddListener(Count);
        client.Await(() =>
        {
            client.Click(touched);
            return !Open.Contains(EUIPanel.eDialogPlot1);
        }, "The end of the words");
        for (var tap = 0; tap < 15; tap++)
            client.Click(touched);
        Host.Step(60);
        GameInstance.signals.commanUI.OnShow.RemoveListener(Count);
        Assert.Equal(0, talks);

        void Count(UIBaseView view, object?[]? _) => talks += view.PanelKey == EUIPanel.eDialogPlot1 ? 1 : 0;
    }

    private SceneObject Find(uint panel, string path)
    {
        var found = Window(panel).Find(path);
        Assert.True(found is { ActiveInHierarchy: true }, $"Panel {panel} shows no \"{path}\"");
        return found!;
    }
}
