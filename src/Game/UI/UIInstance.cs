namespace Game;

/// <summary>The panel manager: shows, hides and orders all panels.</summary>
public class UIInstance
{
    private readonly SortedDictionary<uint, UIBaseMediator> m_Mediators = [];
    private readonly SortedDictionary<uint, EUIAnchor> m_Layout = [];

    public UIInstance()
    {
        GameInstance.ui = this;
        var signals = GameInstance.signals.commanUI;
        signals.Show.AddListener(Show);
        signals.Hide.AddListener(Hide);
        signals.Close.AddListener(Close);
    }

    /// <summary>The layer that darkens what lies behind a window; there once the main scene is.</summary>
    public DrawPanel? mWindowMask { get; private set; }

    public void InitAgain() => mWindowMask = LogicApp.instance.Alive()?.UIRoot.GetComponent<WeUIRoot>()?.windowMaskTra;

    public void RegiestUI(uint key, UIBaseMediator mediator, EUIAnchor anchor, int mode, bool IsLoad = false, bool IsDestoryWhenClose = false)
    {
        m_Layout.Add(key, anchor);
        m_Mediators.Add(key, mediator);
        mediator.UIMode = mode;
    }

    public UIBaseMediator? GetUIControl(uint panel) => m_Mediators.GetValueOrDefault(panel);

    public EUIAnchor GetUIAnchor(uint panel) => m_Layout.GetValueOrDefault(panel, EUIAnchor.eUnknow);

    public void Breathe()
    {
        foreach (var mediator in m_Mediators.Values)
            mediator.Breathe();
    }

    public void Show(uint ePanel, object?[]? args) =>
        throw new NotSupportedException($"Showing panel {ePanel} is not built yet");

    public void Hide(uint ePanel) => throw new NotSupportedException($"Hiding panel {ePanel} is not built yet");

    public void Close(uint ePanel, bool isDestory) => throw new NotSupportedException($"Closing panel {ePanel} is not built yet");
}
