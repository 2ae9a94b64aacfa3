namespace Game;

/// <summary>
/// A tree of two levels, built from templates: nodes with a header, and rows under each. Tables stack them. What should
/// make room for a scroll bar, or take the pointer, is registered as it is made.
/// </summary>
public class UITree : Component
{
    private const float BarWidth = 16;

    public enum ControlButtonType
    {
        ControlButton_OpenChild = 0,
        ControlButton_NotOpenChild = 1,
    }

    /// <summary>Carries the table that stacks the nodes.</summary>
    [Stored] public SceneObject m_rootObj = null!;

    /// <summary>The node to copy.</summary>
    [Stored] public SceneObject m_parentDemo = null!;

    [Stored] public ControlButtonType ButtonClickType;
    [Stored] public bool ChildOptionCanBeNone;

    /// <summary>Rows and headers get narrower when asked.</summary>
    [Stored] public bool OnVerticalBarResize;

    /// <summary>Adds a node with a row in the next frame, to try things with.</summary>
    [Stored] public bool testAddChild;

    private readonly SortedDictionary<int, (SceneObject Target, Vector3 Scale)> m_allObj2Resize = [];
    private readonly SortedDictionary<int, SceneObject> m_allObj2ResizeCollinder = [];
    private ScrollBar? m_verticalBar;
    private int index;

    public SceneObject? insertNode(string name) => insertNode(name, m_rootObj);

    /// <summary>Nothing when the parent has no table.</summary>
    public SceneObject? insertNode(string name, SceneObject parent)
    {
        if (parent.GetComponent<Table>() is not { } table)
            return null;
        var node = m_parentDemo.Clone(parent);
        node.SetActive(true);
        node.LocalPosition = Vector3.Zero;
        var control = node.GetComponent<UITreeParentNode>();
        control?.initParentNode(this, name);
        if (ButtonClickType == ControlButtonType.ControlButton_NotOpenChild)
            control?.SetNeedOpenChildRen(false);
        table.RepositionNow = true;

        var header = control?.m_controlObj;
        Register(header?.Find("Sprite (11000015)"), null);
        var box = header?.Find("Control_CheckBox");
        var mark = box?.Find("Sprite (11000315)");
        if (mark != null)
            mark.Name += index;
        Register(mark, box);
        return node;
    }

    /// <summary>Adds a row to a node; nothing when that is none.</summary>
    public SceneObject? insertItem(string name, SceneObject node)
    {
        if (node.GetComponent<UITreeParentNode>() is not { } control)
            return null;
        var row = control.addChild(name);
        m_rootObj.GetComponent<Table>()?.Reposition();
        Register(row.Find("CenterPoint"), row);
        return row;
    }

    public void repositionNow()
    {
        if (m_rootObj.GetComponent<Table>() is { } table)
            table.RepositionNow = true;
    }

    /// <summary>The numbers of what was registered go on.</summary>
    public void clearTree()
    {
        foreach (var child in m_rootObj.Children.ToArray())
            child.Destroy();
    }

    public void SetScrollBar(ScrollBar bar) => m_verticalBar = bar;

    /// <summary>Makes room for the scroll bar, or takes it back.</summary>
    public void ResizeForms(bool resize)
    {
        if (!OnVerticalBarResize)
            return;
        foreach (var (target, scale) in m_allObj2Resize.Values)
        {
            if (target.Alive() is { } part)
                part.LocalScale = resize ? scale with { x = scale.x - BarWidth } : scale;
        }
    }

    public void ResizeCollinder(bool resize)
    {
        foreach (var target in m_allObj2ResizeCollinder.Values)
        {
            if (target.Alive() is { } part)
                WidgetCollider.Add(part);
        }
    }

    protected override void OnFrame()
    {
        if (!testAddChild)
            return;
        if (insertNode("test parent", m_rootObj) is { } node)
            insertItem("test child", node);
        testAddChild = false;
    }

    private void Register(SceneObject? narrowed, SceneObject? touched)
    {
        if (narrowed != null)
            m_allObj2Resize.Add(index, (narrowed, narrowed.LocalScale));
        if (touched != null)
            m_allObj2ResizeCollinder.Add(index, touched);
        index++;
    }
}
