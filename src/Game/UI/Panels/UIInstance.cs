using System.Collections;

namespace Game;

/// <summary>
/// The panel manager: the one owner of every window, known by its id. It has views made on their first show, remembers
/// which panels another one displaced, and keeps the darkening mask under the top window. Features reach it through the
/// signals of <see cref="CommonUISignal"/>; requests for panels that nobody registered do nothing.
/// </summary>
public partial class UIInstance
{
    /// <summary>Stay when a panel takes the whole screen: floating words, click blocker and panels of scripts.</summary>
    private static readonly uint[] StayingPanels = [EUIPanel.eFloatWordUI, EUIPanel.eBannedClick, EUIPanel.eCharacterPrestigeUp, 272, 279];

    private readonly SortedDictionary<uint, EUIAnchor> m_Layout = [];
    private readonly SortedDictionary<uint, uint> m_PanelToResourceID = [];
    private readonly SortedDictionary<uint, UIBaseMediator> m_Mediators = [];
    private readonly Dictionary<UIBaseView, UIBaseMediator> m_UI2Ctrl = [];
    private readonly OrderedDictionary<uint, UIBaseView> m_UI3Ctrl = [];
    private readonly SortedDictionary<uint, object?[]?> m_oneByOneList = [];
    private readonly Dictionary<uint, List<List<uint>>> m_triggerShowTargetIDs = [];

    // The registry as a list, for walks on which panels may be registered.
    private KeyValuePair<uint, UIBaseMediator>[] panels = [];
    private uint mCurrentPanel;
    private uint mOneByOnePanel;

    public UIInstance()
    {
        GameInstance.ui = this;
        var signals = GameInstance.signals.commanUI;
        signals.Show.AddListener(Show);
        signals.ShowOneByOne.AddListener(ShowOneByOne);
        signals.Hide.AddListener(Hide);
        signals.JustHide.AddListener(JustHide);
        signals.InheritHide.AddListener(InheritHide);
        signals.Close.AddListener(Close);
        signals.HideAndDestory.AddListener(HideAndDestory);
        signals.ModeToMode.AddListener(ModeToMode);
        signals.Destory.AddListener(Destory);
        signals.HideAndLoad.AddListener(HideAndLoad);
        signals.HideDestoryAndLoad.AddListener(HideDestoryAndLoad);
        signals.DudgeHideAndLoad.AddListener(DudgeHideAndLoad);
        signals.ReqOriginal.AddListener(ReqOriginal);
        signals.ShowMainUI.AddListener(ShowMainUI);
        signals.HideAllUI.AddListener(HideAllUI);
        signals.OnOriginal.AddListener(OnOriginal);
        signals.OnCreated.AddListener(OnCreated);
        signals.OnShow.AddListener(OnShow);
        signals.OnHide.AddListener(OnHide);
        signals.OnDestory.AddListener(OnDestory);
    }

    /// <summary>The layer that darkens what lies behind a window; there once the main scene is.</summary>
    public DrawPanel? mWindowMask { get; private set; }

    public void Init()
    {
        RegiestUI(EUIPanel.eMessageBox, new MessageBoxMediator(), EUIAnchor.eCenter, 0);
        RegiestUI(EUIPanel.eWaitUI, new WaitMediator(), EUIAnchor.eCenter, 0);
        RegiestUI(EUIPanel.eFloatWordUI, new FloatWordMediator(), EUIAnchor.eCenter, 0);
        RegiestUI(EUIPanel.eBannedClick, new BannedClickMediator(), EUIAnchor.eCenter, 0);
        InitRes();
    }

    public void InitAgain() => mWindowMask = Root?.windowMaskTra;

    /// <summary>Every panel's template has the panel's own id.</summary>
    public void InitRes()
    {
        foreach (var id in ResourceManager.GetAllResourceByType(ResourcePanel.ResTypeName)?.Keys ?? Enumerable.Empty<uint>())
            AddUIResource(id, id);
    }

    public void ResourceReady() => InitRes();

    public void AddUIResource(uint panel, uint resID) => m_PanelToResourceID.TryAdd(panel, resID);

    /// <summary>Registers a panel. An id that is taken is an error of the caller.</summary>
    public void RegiestUI(uint key, UIBaseMediator mediator, EUIAnchor anchor, int mode, bool IsLoad = false, bool IsDestoryWhenClose = false)
    {
        m_Layout.Add(key, anchor);
        m_Mediators.Add(key, mediator);
        mediator.UIMode = mode;
        panels = [.. m_Mediators];
    }

    /// <summary>Registers a panel whose hooks are functions of the script table <paramref name="mediaName"/>.</summary>
    public void RegiestUI(
        uint key, string mediaName, EUIAnchor anchor, int mode, bool IsMainUI = false, bool IsLoad = false, bool IsDestoryWhenClose = false) =>
        RegiestUI(key, new UILuaMediator(mediaName), anchor, mode, IsLoad, IsDestoryWhenClose);

    /// <summary>Registers the head boards of an object type.</summary>
    public void RegiestHeadUI(
        uint key, string mediaName, uint toObj, EUIAnchor anchor, int mode, bool IsMainUI = false, bool IsLoad = false, bool IsDestoryWhenClose = false)
    {
        GameInstance.objectManager.SetHeadPanel(toObj, key);
        RegiestUI(key, new UIObjectHeadMediator(mediaName), anchor, mode, IsLoad, IsDestoryWhenClose);
    }

    public UIBaseMediator? GetUIControl(uint panel) => m_Mediators.GetValueOrDefault(panel);

    public EUIAnchor GetUIAnchor(uint panel) => m_Layout.GetValueOrDefault(panel, EUIAnchor.eUnknow);

    /// <summary>The place on the screen where panels of that anchor hang.</summary>
    public SceneObject? GetAnchor(EUIAnchor anchor) => Root?.UIAnchors.ElementAtOrDefault((int)anchor).Alive();

    public void Breathe()
    {
        foreach (var panel in panels)
            panel.Value.Breathe();
    }

    public List<uint> GetAllIsShowUI() => [.. panels.Where(static panel => panel.Value.IsShow()).Select(static panel => panel.Key)];

    public bool ShowedPanlesIsAllMode(uint mode) =>
        panels.All(panel => !panel.Value.IsShow() || HasMode(panel.Value, (int)mode));

    public List<QVResourceBase?> GetPanelsByMode(uint mode) =>
        [.. panels.Where(panel => HasMode(panel.Value, (int)mode)).Select(static panel => Template(panel.Key))];

    /// <summary>What a panel that takes the whole screen would hide.</summary>
    public List<uint> GetCurrentShowPanel() =>
        [.. m_UI3Ctrl.Where(static shown => !shown.Value.isHideTween).Select(static shown => shown.Key).Except(StayingPanels)];

    public int GetUISortValue(uint ePanel) => 0;

    public void UnPress()
    {
    }

    /// <summary>Shows a panel, again when it is shown already.</summary>
    public void Show(uint ePanel, object?[]? args)
    {
        if (GetUIControl(ePanel) is not { } mediator || !mediator.IsCanShow())
            GiveUp(ePanel);
        else if (!mediator.Show(args))
            CreateUI(ePanel, 0, args);
    }

    /// <summary>A panel that was asked for will not come: it counts as closed for all who wait for its end.</summary>
    public void GiveUp(uint ePanel)
    {
        var mediator = GetUIControl(ePanel);
        if (mediator?.IsShow() == true)
            return;
        Log.Write(LogLevel.WARN, "Panel {0} can't be shown", [ePanel]);
        mediator?.Hide(EHideType.eHide, false);
        LeaveOneByOne(ePanel);
        GameInstance.signals.commanUI.Active.Dispatch(ePanel, false);
    }

    /// <summary>Has the view made from its template; a <paramref name="panelID"/> other than 0 is the key of an extra copy.</summary>
    public void CreateUI(uint ePanel, uint panelID, object?[]? args)
    {
        if (!m_PanelToResourceID.TryGetValue(ePanel, out var resID))
        {
            Log.Write(LogLevel.WARN, "not find PanelID is {0} panel", [ePanel]);
            GiveUp(ePanel);
            return;
        }
        if (Template(resID) is not { } template)
        {
            Log.Write(LogLevel.ERROR, "cant find UI ID {0}", [resID]);
            GiveUp(ePanel);
            return;
        }
        template.Ask(ePanel, panelID, AnchorOf(ePanel), args);
        ResourceManager.LoadResourceByRes(template, template.CreateUI);
    }

    public void ShowMainUI() => Show(EUIPanel.eMainPlayerInfo, null);

    /// <summary>Shows a panel when those that were asked for this way before it have closed; the lowest id comes next.</summary>
    public void ShowOneByOne(uint ePanel, object?[]? args)
    {
        // One that is on its way out has had its turn.
        if (ePanel == mOneByOnePanel && GetUIControl(ePanel) is UITemplateMediator mediator && mediator.IsHideTween())
            LeaveOneByOne(ePanel);
        if (m_oneByOneList.TryAdd(ePanel, args) && m_oneByOneList.Count == 1)
            ShowNextOfList();
    }

    public void ShowOneByOne(List<PanelOper>? panelOpers)
    {
        foreach (var request in panelOpers ?? [])
            ShowOneByOne(request.panelID, request.args);
    }

    public void Hide(uint ePanel) => __Hide(ePanel, EHideType.eReturn);

    public void JustHide(uint ePanel) => __Hide(ePanel, EHideType.eHide);

    public void Close(uint ePanel, bool isDestory) => __Hide(ePanel, EHideType.eClose);

    public void HideAndDestory(uint ePanel) => __Hide(ePanel, EHideType.eReturn);

    public void __Hide(uint ePanel, byte hideType, bool isDestory = false)
    {
        if (GetUIControl(ePanel) is not { } mediator)
            return;
        Withdraw(mediator, hideType);
        if (hideType is EHideType.eClose or EHideType.eReturn)
            ClearTriggerShowTargetIDsOnce(ePanel, hideType == EHideType.eReturn);
        m_UI3Ctrl.Remove(ePanel);
        OnUpdataMask();
        LeaveOneByOne(ePanel);
    }

    /// <summary>Destroys the view; the next show makes a new one.</summary>
    public void Destory(uint ePanel)
    {
        if (GetUIControl(ePanel) is not { } mediator)
            return;
        ClearTriggerShowTargetIDsOnce(ePanel, false);
        mediator.Withdrawals++;
        mediator.Destory();
        GameInstance.signals.commanUI.Active.Dispatch(ePanel, false);
        m_UI3Ctrl.Remove(ePanel);
        OnUpdataMask();
        LeaveOneByOne(ePanel);
    }

    public void ReqOriginal(uint ePanel, object? obj)
    {
        if (GetUIControl(ePanel) is { } mediator && !mediator.ReqOriginal(obj))
            OriginalUI(ePanel);
    }

    /// <summary>Hands over the panel's template itself, for those who make copies of their own.</summary>
    public void OriginalUI(uint ePanel)
    {
        if (!m_PanelToResourceID.TryGetValue(ePanel, out var resID))
            return;
        if (Template(resID) is not { } template)
        {
            Log.Write(LogLevel.ERROR, "cant find UI ID {0}", [resID]);
            return;
        }
        ResourceManager.LoadResourceByRes(template, _ =>
        {
            template.CurPanel = ePanel;
            template.ParentTF = AnchorOf(ePanel);
            template.OriginalUI(template);
            // Who waits for one that can't be had asks again at the next need.
            if (template.res is null)
                GetUIControl(ePanel)?.OnOriginal(null);
        });
    }

    /// <summary>Ends once the panel's closing movement is over.</summary>
    public IEnumerator WaiteHideTweenComplete(uint ePanel)
    {
        if (GetUIControl(ePanel) is null)
            yield return null;
        while (GetUIControl(ePanel) is UITemplateMediator mediator && mediator.IsHideTween())
            yield return null;
    }

    public void OnOriginal(UIBaseView view, uint ePanel) => GetUIControl(ePanel)?.OnOriginal(view);

    public void OnCreated(UIBaseView view, uint ePanel, uint PanelID, object?[]? args)
    {
        if (PanelID != 0 || GetUIControl(ePanel) is not { } mediator)
            return;
        m_UI2Ctrl[view] = mediator;
        mediator.OnCreated(view, args);
        if (GetUIAnchor(ePanel) == EUIAnchor.eCenter)
            mediator.SetPos(new Vector3(0, 0, mediator.GetPos().z));
    }

    public void OnShow(UIBaseView view, object?[]? args)
    {
        if (!m_UI2Ctrl.TryGetValue(view, out var mediator))
            return;
        mediator.OnShow(args);
        m_UI3Ctrl[view.PanelKey] = view;
        OnUpdataMask();
        if (view.isClearNpc && GameInstance.hero.visible)
        {
            GameInstance.hero.visible = false;
            view.Showing.AtEnd(static () => GameInstance.hero.visible = true);
        }
        GameInstance.signals.commanUI.Active.Dispatch(view.PanelKey, true);
    }

    public void OnHide(UIBaseView view)
    {
        if (!m_UI2Ctrl.TryGetValue(view, out var mediator))
            return;
        mediator.OnHide();
        if (m_UI3Ctrl.Remove(view.PanelKey))
            OnUpdataMask();
        GameInstance.signals.commanUI.Active.Dispatch(view.PanelKey, false);
        // The panel may wait for another turn by now.
        if (view.PanelKey == mOneByOnePanel)
            LeaveOneByOne(view.PanelKey);
    }

    public void OnDestory(UIBaseView view)
    {
        if (m_UI2Ctrl.TryGetValue(view, out var mediator))
            mediator.OnDestory();
        m_UI2Ctrl.Remove(view);
    }

    public static WeUIRoot? Root => LogicApp.instance.Alive()?.UIRoot.Alive()?.GetComponent<WeUIRoot>();

    /// <summary>Hides a panel, and takes back what has asked for it and still waits.</summary>
    private static void Withdraw(UIBaseMediator mediator, byte hideType)
    {
        mediator.Withdrawals++;
        mediator.Hide(hideType, false);
    }

    private static bool HasMode(UIBaseMediator mediator, int mode) => (mediator.UIMode >> mode & 1) != 0;

    private static ResourcePanel? Template(uint id) => ResourceManager.GetResource(ResourcePanel.ResTypeName, id) as ResourcePanel;

    private SceneObject? AnchorOf(uint panel) => GetAnchor(GetUIAnchor(panel));

    /// <summary>The next panel comes when the one whose turn it was has gone; one that only waits loses its place.</summary>
    private void LeaveOneByOne(uint ePanel)
    {
        if (!m_oneByOneList.Remove(ePanel) || ePanel != mOneByOnePanel)
            return;
        mOneByOnePanel = 0;
        if (m_oneByOneList.Count > 0)
            ShowNextOfList();
    }

    private void ShowNextOfList()
    {
        (mOneByOnePanel, var args) = m_oneByOneList.First();
        Show(mOneByOnePanel, args);
    }

    /// <summary>Puts the mask under the top one of the shown views that want one.</summary>
    private void OnUpdataMask()
    {
        if (mWindowMask.Alive() is not { } mask)
            return;
        UIBaseView? top = null;
        foreach (var view in m_UI3Ctrl.Values)
        {
            if (view.Alive() is { isBackground: true } && (top is null || view.LogicDeep > top.LogicDeep))
                top = view;
        }
        var panel = top?.PanelKey ?? 0;
        if (panel == mCurrentPanel)
            return;
        mCurrentPanel = panel;
        if (top is null)
        {
            mask.Alpha = 0;
            mask.Owner.SetActive(false);
            return;
        }
        mask.Depth = mask.SortingOrder = top.GetWindowMaskDeep();
        AlphaTween.Begin(mask.Owner, 0.3f, 1);
        mask.Owner.SetActive(true);
    }
}
