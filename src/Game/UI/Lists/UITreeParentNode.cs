namespace Game;

/// <summary>A node of a <see cref="UITree"/>: a header, and rows stacked below it.</summary>
public class UITreeParentNode : Component
{
    /// <summary>The holder of the rows to copy; it carries a table.</summary>
    [Stored] public SceneObject m_ChildrenListDemo = null!;

    /// <summary>The header to copy.</summary>
    [Stored] public SceneObject m_ChildrenControlDemo = null!;

    /// <summary>The row to copy.</summary>
    [Stored] public SceneObject m_ChildDemo = null!;

    [Stored] public SceneObject? m_controlCheckBox;

    private readonly SortedDictionary<uint, SceneObject> m_childObjList = [];
    private UITree? m_treeManager;
    private uint m_uiCurrentID;

    /// <summary>The header.</summary>
    public SceneObject? m_controlObj { get; private set; }

    /// <summary>The holder of the rows.</summary>
    public SceneObject? m_Children { get; private set; }

    /// <summary>Whether the rows show when the header is used.</summary>
    public bool m_needOpenChildren { get; private set; } = true;

    public void initParentNode(UITree tree, string name)
    {
        m_treeManager = tree;
        addControlButton(name);
        addChildrenList();
        if (Owner.GetComponentInParent<Table>() is { } table)
            table.RepositionNow = true;
    }

    /// <summary>Makes the header, once.</summary>
    public void addControlButton(string name)
    {
        addChildrenList();
        if (m_controlObj.Alive() != null)
            return;
        var header = m_controlObj = Copy(m_ChildrenControlDemo, Owner);
        if (header.GetComponentInChildren<Label>() is { } first)
            first.Text = name;
        Caption(header, name);
    }

    public void addChildrenList()
    {
        if (m_Children.Alive() is null)
            m_Children = Copy(m_ChildrenListDemo, Owner);
    }

    public SceneObject addChild(string name)
    {
        addChildrenList();
        m_uiCurrentID++;
        var row = Copy(m_ChildDemo, m_Children!);
        row.Name = m_uiCurrentID.ToString();
        m_childObjList.Add(m_uiCurrentID, row);
        Caption(row, name);
        if (m_Children!.GetComponent<Table>() is { } table)
        {
            table.RepositionNow = true;
            table.Reposition();
        }
        return row;
    }

    public void removeChildByObj(SceneObject row)
    {
        foreach (var (id, child) in m_childObjList)
        {
            if (child != row)
                continue;
            removeChildByID(id);
            return;
        }
    }

    /// <summary>The numbers of removed rows don't come back.</summary>
    public void removeChildByID(uint id)
    {
        if (m_childObjList.Remove(id, out var row) && row.Alive() is { } shown)
        {
            // Gone from the table at once, not at the end of the frame.
            shown.SetActive(false);
            shown.Destroy();
        }
        m_Children.Alive()?.GetComponent<Table>()?.Reposition();
    }

    public void SetNeedOpenChildRen(bool needed) => m_needOpenChildren = needed;

    /// <summary>Check boxes have no function of their own.</summary>
    public void SetCheckBoxOptionCanBeDone(bool possible)
    {
    }

    public void SetSelected(bool check, bool force)
    {
    }

    private static SceneObject Copy(SceneObject template, SceneObject parent)
    {
        var copy = template.Clone(parent);
        (copy.LocalPosition, copy.LocalScale) = (template.LocalPosition, template.LocalScale);
        copy.SetActive(true);
        return copy;
    }

    private static void Caption(SceneObject holder, string name)
    {
        foreach (var part in holder.Children)
        {
            if (part.GetComponent<Label>() is { } label)
                label.Text = name;
        }
    }
}
