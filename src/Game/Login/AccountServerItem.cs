/*
 * Shows one server text in a list and, when selected, makes it the login address. The text comes
 * in through SetData and is read back on selection, where colour codes mark the state.
 */
namespace Game;

/// <summary>One login server of the developers' list; selecting it makes the next login go there.</summary>
public class AccountServerItem : QVGridItemRender
{
    private const string Plain = "[FFFFFFFF]";
    private const string Chosen = "[00FF00FF]";

    [Stored] public Label label = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        label.Text = Plain + data;
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        var text = GetData() as string ?? "";
        label.Text = (selected ? Chosen : Plain) + text;
        if (!selected)
            return;
        // Only the first two non-empty parts count: "host:7000:Test" gives "host:7000".
        ServiceInfo.LoginServer = string.Join(':', text.Split(':', StringSplitOptions.RemoveEmptyEntries).Take(2));
        GameInstance.net.curServerConnType = ServerConnType.Server_None;
        // The label lies outside this item, three parents up, and may be missing.
        if (Owner.Parent?.Parent?.Parent?.Find("CurAccountLabel")?.GetComponent<Label>() is { } current)
            current.Text = label.Text;
    }
}
