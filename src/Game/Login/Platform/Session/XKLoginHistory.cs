using System.Collections;

namespace Game;

/// <summary>The accounts that have signed in on this device, the latest last.</summary>
public class XKLoginHistory
{
    public OrderedDictionary<string, XKLoginInfo> history { get; private set; } = [];

    public IEnumerator LoadXML()
    {
        yield return null;
    }

    public XKLoginInfo? GetLastUser() => history.Count == 0 ? null : history.GetAt(history.Count - 1).Value;

    public int GetHistoryCount() => history.Count;

    public void AddUser(XKLoginInfo cell)
    {
        history.Remove(cell.account);
        history.Add(cell.account, cell);
    }

    public void RemoveUser(string account) => history.Remove(account);

    public void ExitLastUser() => GetLastUser()?.SetLoginStatus(XKLoginStatus.kExit);
}
