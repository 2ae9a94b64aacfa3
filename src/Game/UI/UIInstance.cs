/*
 * Keeps the mediator and the anchor of each panel in two tables under the panel's key, which
 * RegiestUI fills. The constructor publishes the instance in GameInstance.ui and ties its methods
 * to the shared interface signals, so a caller can raise a signal or call the method itself. The
 * showing and hiding requests are thin: they end in Show or in __Hide and differ in the hide type
 * they pass and in their conditions. The queries read the same tables, and an unknown key gives
 * null or eUnknow instead of an exception.
 */
namespace Game;

/// <summary>The panel manager: shows, hides and orders all panels. It ignores requests for panels that nobody registered.</summary>
public class UIInstance
{
    private readonly SortedDictionary<uint, UIBaseMediator> m_Mediators = [];
    private readonly SortedDictionary<uint, EUIAnchor> m_Layout = [];

    public UIInstance()
    {
        // GameInstance.signals must be there by now, since its commanUI set is read next. A second
        // instance would take the first one's place here, while the first one's listeners stay
        // connected.
        GameInstance.ui = this;
        var signals = GameInstance.signals.commanUI;
        signals.Show.AddListener(Show);
        signals.ShowOneByOne.AddListener(ShowOneByOne);
        signals.Hide.AddListener(Hide);
        signals.JustHide.AddListener(JustHide);
        signals.InheritHide.AddListener(InheritHide);
        signals.Close.AddListener(Close);
        signals.HideAndDestory.AddListener(HideAndDestory);
        signals.Destory.AddListener(Destory);
        signals.HideAndLoad.AddListener(HideAndLoad);
        signals.HideDestoryAndLoad.AddListener(HideDestoryAndLoad);
        signals.DudgeHideAndLoad.AddListener(DudgeHideAndLoad);
        signals.ReqOriginal.AddListener(ReqOriginal);
        signals.ShowMainUI.AddListener(ShowMainUI);
        signals.HideAllUI.AddListener(HideAllUI);
    }

    /// <summary>The layer that darkens what lies behind a window; there once the main scene is.</summary>
    public DrawPanel? mWindowMask { get; private set; }

    public void Init() => throw new NotSupportedException("The common panels are not built yet");

    /// <summary>
    /// Reads the mask anew and replaces the one held before. Without a living app or a WeUIRoot on
    /// its root the result is null.
    /// </summary>
    public void InitAgain() => mWindowMask = LogicApp.instance.Alive()?.UIRoot.GetComponent<WeUIRoot>()?.windowMaskTra;

    public void RegiestUI(uint key, UIBaseMediator mediator, EUIAnchor anchor, int mode, bool IsLoad = false, bool IsDestoryWhenClose = false)
    {
        // Add throws on a key that is already present, so a key can be registered once. A
        // duplicate fails here, before the mediators are touched.
        m_Layout.Add(key, anchor);
        m_Mediators.Add(key, mediator);
        mediator.UIMode = mode;
    }

    public UIBaseMediator? GetUIControl(uint panel) => m_Mediators.GetValueOrDefault(panel);

    public EUIAnchor GetUIAnchor(uint panel) => m_Layout.GetValueOrDefault(panel, EUIAnchor.eUnknow);

    public void Breathe()
    {
        // Walks the live table in ascending key order. A mediator that registers a panel from its
        // Breathe would break the walk with an exception.
        foreach (var mediator in m_Mediators.Values)
            mediator.Breathe();
    }

    /// <summary>
    /// The keys are copied into a new list, in ascending order, so the caller may change the panels
    /// while going through it.
    /// </summary>
    public List<uint> GetAllIsShowUI() => [.. m_Mediators.Where(static panel => panel.Value.IsShow()).Select(static panel => panel.Key)];

    /// <summary>
    /// Hidden panels don't count, and with nothing shown the answer is true. The shift comes before
    /// the mask: a UIMode of 5 (binary 101) passes for modes 0 and 2 and fails for mode 1.
    /// </summary>
    public bool ShowedPanlesIsAllMode(uint mode) =>
        m_Mediators.Values.All(mediator => !mediator.IsShow() || (mediator.UIMode >> (int)mode & 1) != 0);

    /// <summary>Shows a panel. One that nobody registered can't be shown, and the log says so.</summary>
    public void Show(uint ePanel, object?[]? args)
    {
        if (m_Mediators.ContainsKey(ePanel))
            throw NotBuilt("Showing", ePanel);
        Log.Write(LogLevel.WARN, "Panel {0} is not registered", [ePanel]);
    }

    public void ShowMainUI() => Show(EUIPanel.eMainPlayerInfo, null);

    public void ShowOneByOne(uint ePanel, object?[]? args) => Show(ePanel, args);

    public void Hide(uint ePanel) => __Hide(ePanel, EHideType.eReturn);

    public void JustHide(uint ePanel) => __Hide(ePanel, EHideType.eHide);

    public void Close(uint ePanel, bool isDestory) => __Hide(ePanel, EHideType.eClose);

    public void HideAndDestory(uint ePanel) => __Hide(ePanel, EHideType.eReturn);

    /// <summary>
    /// The old panel goes with eHide, where a plain Hide passes eReturn, and it goes before the new
    /// one is asked for.
    /// </summary>
    public void InheritHide(uint eOldPanel, uint eNewPanel, object?[]? args)
    {
        __Hide(eOldPanel, EHideType.eHide);
        Show(eNewPanel, args);
    }

    public void Destory(uint ePanel)
    {
        if (m_Mediators.ContainsKey(ePanel))
            throw NotBuilt("Destroying", ePanel);
    }

    public void HideAndLoad(uint eHidePanel, uint eLoadPanel, object?[]? args) => Show(eLoadPanel, args);

    public void HideDestoryAndLoad(uint eHidePanel, uint eLoadPanel, object?[]? args) => HideAndLoad(eHidePanel, eLoadPanel, args);

    /// <summary>
    /// The old panel decides whether anything happens: if it is unregistered or not showing, the
    /// new one isn't loaded either.
    /// </summary>
    public void DudgeHideAndLoad(uint eHidePanel, uint eLoadPanel, object?[]? args)
    {
        if (GetUIControl(eHidePanel) is { } mediator && mediator.IsShow())
            HideAndLoad(eHidePanel, eLoadPanel, args);
    }

    public void ReqOriginal(uint ePanel, object? obj)
    {
        if (m_Mediators.ContainsKey(ePanel))
            throw NotBuilt("Loading", ePanel);
    }

    public void HideAllUI()
    {
        // Goes through a copy of the keys, so a change to the table during hiding can't upset the
        // loop.
        foreach (var panel in GetAllIsShowUI())
            __Hide(panel, EHideType.eHide);
    }

    /// <summary>
    /// All hiding requests meet here. A panel that is unregistered or already hidden is passed over
    /// without a log entry, unlike in Show.
    /// </summary>
    private void __Hide(uint ePanel, byte hideType)
    {
        if (GetUIControl(ePanel) is { } mediator && mediator.IsShow())
            throw NotBuilt("Hiding", ePanel);
    }

    private static NotSupportedException NotBuilt(string what, uint panel) => new($"{what} panel {panel} is not built yet");
}
