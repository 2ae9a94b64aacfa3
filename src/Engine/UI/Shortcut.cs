namespace Engine;

/// <summary>A key, or one of two, that clicks its object. Of several that wait for the same key, the topmost hears it; what is covered hears none.</summary>
public class Shortcut : Component
{
    private static readonly List<Shortcut> All = [];

    [Stored] public KeyCode Key { get; set; }

    [Stored] public KeyCode OtherKey { get; set; }

    /// <summary>The object that a key clicks now, if any.</summary>
    internal static SceneObject? Find(KeyCode key)
    {
        SceneObject? top = null;
        foreach (var shortcut in All)
        {
            if ((shortcut.Key == key || shortcut.OtherKey == key) && WidgetEvents.IsReachable(shortcut.Owner) && (top == null || RankOf(shortcut.Owner).CompareTo(RankOf(top)) > 0))
                top = shortcut.Owner;
        }
        return top;
    }

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);

    private static (int, int, int) RankOf(SceneObject owner) => DrawPanel.Find(owner)?.Rank ?? default;
}
