namespace Game;

/// <summary>
/// The template of a panel. The panel manager has one copy made for the panel itself, and more under keys of their own
/// where a panel is needed several times.
/// </summary>
public class ResourcePanel : QVResourceBase
{
    public const string ResTypeName = "UIPanel";

    private readonly List<uint> mArrayList = [];

    /// <summary>The panel to be created; set before each creation, like the two below.</summary>
    public uint CurPanel { get; set; }

    /// <summary>Where the copies hang.</summary>
    public SceneObject? ParentTF { get; set; }

    /// <summary>Passed on when the creation is announced.</summary>
    public object?[]? args { get; set; }

    /// <summary>The panel's own copy.</summary>
    public SceneObject? PanelObject { get; private set; }

    public UIBaseMediator? mMediator { get; private set; }

    public static void RegisterRes() => ResourceManager.AddResourceType(ResTypeName, typeof(ResourcePanel));

    public override void Load()
    {
        IsSysToAssets = true;
        base.Load();
    }

    /// <summary>Has one more copy made under that key.</summary>
    public void AddPanelKey(uint key) => mArrayList.Add(key);

    /// <summary>Makes the panel's copy, or those whose keys wait, from the loaded template.</summary>
    public void CreateUI(QVResourceBase entry)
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
            PanelObject = made.Owner;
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
