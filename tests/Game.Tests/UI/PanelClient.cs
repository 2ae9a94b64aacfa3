namespace Game.Tests;

/// <summary>A client with a new panel manager, an interface root and a few panels in packages.</summary>
public sealed class PanelClient : IDisposable
{
    private readonly SampleClient client;

    /// <summary>Where a template is only a name, such as "P201", the panel shares that of another one.</summary>
    public PanelClient(params (uint Id, string Template)[] panels)
    {
        client = new SampleClient(
            "UIPanel\n" + string.Concat(panels.Select(static panel => $"  {panel.Id}  Templates/{(IsName(panel.Template) ? panel.Template : $"P{panel.Id}")}\n")),
            [.. panels.Where(static panel => !IsName(panel.Template)).Select(static panel => ($"Templates/P{panel.Id}.template", panel.Template))]);
        GameInstance.ui.Init();

        Root = new SceneObject("UI Root").AddComponent<WeUIRoot>();
        Root.UIAnchors[(int)EUIAnchor.eCenter] = new SceneObject("Center", Root.Owner);
        Root.windowMaskTra = new SceneObject("Mask", Root.Owner).AddComponent<DrawPanel>();
        Root.windowMaskTra.Owner.SetActive(false);
        // The root of the application stays asleep: these tests drive what it would drive.
        var app = SceneObject.CreateAsleep("LogicApp").AddComponent<LogicApp>();
        app.UIRoot = Root.Owner;
        LogicApp.instance = app;
        GameInstance.ui.InitAgain();
        GameInstance.signals.commanUI.Active.AddListener((panel, shown) => Reports.Add($"{panel} {(shown ? "on" : "off")}"));
    }

    public WeUIRoot Root { get; }

    /// <summary>What the panel manager announced, in order.</summary>
    public List<string> Reports { get; } = [];

    public static UIInstance Ui => GameInstance.ui;

    public UITemplateMediator Register(uint panel, int mode = 0)
    {
        var mediator = new UITemplateMediator();
        Ui.RegiestUI(panel, mediator, EUIAnchor.eCenter, mode);
        return mediator;
    }

    public void Show(uint panel, params object?[] arguments)
    {
        Ui.Show(panel, arguments);
        Settle();
    }

    /// <summary>Gives loads and movements the frames they need.</summary>
    public void Settle() => Host.Step(12);

    public void Dispose() => client.Dispose();

    private static bool IsName(string template) => !template.Contains('\n');
}
