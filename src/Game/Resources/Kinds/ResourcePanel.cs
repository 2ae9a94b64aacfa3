namespace Game;

/// <summary>
/// The template of a panel. The panel manager has one copy made for the panel itself, and more under keys of their own
/// where a panel is needed several times. Several panels may share one template.
/// </summary>
public class ResourcePanel : QVResourceBase
{
    public const string ResTypeName = "UIPanel";

    private readonly List<uint> mArrayList = [];
    private readonly Dictionary<uint, SceneObject> mPanelObjects = [];

    // What was asked for before the template was there; key 0 is the panel itself.
    private readonly List<(uint Panel, uint Key, SceneObject? Parent, object?[]? Args)> waiting = [];

    /// <summary>The panel to be created; set before each creation, like the two below.</summary>
    public uint CurPanel { get; set; }

    /// <summary>Where the copies hang.</summary>
    public SceneObject? ParentTF { get; set; }

    /// <summary>Passed on when the creation is announced.</summary>
    public object?[]? args { get; set; }

    /// <summary>The panel's own copy.</summary>
    public SceneObject? PanelObject => mPanelObjects.GetValueOrDefault(CurPanel);

    public UIBaseMediator? mMediator { get; private set; }

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourcePanel));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }

    /// <summary>Has one more copy made under that key.</summary>
    public void AddPanelKey(uint key) => mArrayList.Add(key);

    /// <summary>Notes what the next creation is to make. Of several requests for a panel the last one counts.</summary>
    internal void Ask(uint panel, uint key, SceneObject? parent, object?[]? arguments)
    {
        if (key == 0)
            waiting.RemoveAll(request => request.Panel == panel && request.Key == 0);
        waiting.Add((panel, key, parent, arguments));
    }

    /// <summary>Makes from the loaded template what was asked for, or else what the members name.</summary>
    public void CreateUI(QVResourceBase entry)
    {
        if (waiting.Count == 0)
        {
            Create(entry);
            return;
        }
        var requests = waiting.ToArray();
        waiting.Clear();
        foreach (var (panel, key, parent, arguments) in requests)
        {
            (CurPanel, ParentTF, args) = (panel, parent, arguments);
            if (key != 0)
                AddPanelKey(key);
            Create(entry);
        }
    }

    public void OnCreatedUI(UIBaseView view, uint key) => GameInstance.signals.commanUI.OnCreated.Dispatch(view, CurPanel, key, args);

    /// <summary>Hands over the template itself.</summary>
    public void OriginalUI(QVResourceBase entry)
    {
        if ((entry.res as SceneObject).Alive()?.GetComponent<UIBaseView>() is { } view)
            GameInstance.signals.commanUI.OnOriginal.Dispatch(view, CurPanel);
    }

    protected override void loadCompleted()
    {
        Log.Write(LogLevel.INFO, DownloadManager.LogSystem, "=================资源解析完成:{0}", [MainAsset?.ResName]);
        MainAsset?.UnloadSerialize(null);
    }

    /// <summary>Makes the panel's copy, or those whose keys wait.</summary>
    private void Create(QVResourceBase entry)
    {
        var template = (entry.res as SceneObject).Alive();
        mMediator = GameInstance.ui.GetUIControl(CurPanel);
        if (mArrayList.Count == 0)
        {
            if (PanelObject.Alive() != null)
                return;
            if (template is null || Copy(template) is not { } made)
            {
                GameInstance.ui.GiveUp(CurPanel);
                return;
            }
            mPanelObjects[CurPanel] = made.Owner;
            made.PanelKey = CurPanel;
            OnCreatedUI(made, 0);
            return;
        }
        while (mArrayList.Count > 0 && template != null && Copy(template) is { } view)
        {
            var key = mArrayList[0];
            mArrayList.RemoveAt(0);
            view.PanelKey = key;
            OnCreatedUI(view, key);
        }
        // Copies that can't be made would take the turn of the panel itself.
        mArrayList.Clear();
    }

    private UIBaseView? Copy(SceneObject template)
    {
        if (XUtil.Instantiate(template, ParentTF, template.LocalPosition, template.LocalEulerAngles) is not { } copy)
        {
            Log.Write(LogLevel.ERROR, "[ERROR] WeUIRoot, 生成UI: {0} 时出错了", [CurPanel]);
            return null;
        }
        copy.Name = copy.Name.Replace(ResourceManager.ReviewMark, "");
        if (copy.GetComponent<UIBaseView>() is { } view)
            return view;
        Log.Write(LogLevel.ERROR, "[ERROR] WeUIRoot, UI: {0} 没有BaseLogic", [CurPanel]);
        copy.Destroy();
        return null;
    }
}
