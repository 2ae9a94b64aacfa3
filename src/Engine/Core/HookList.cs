namespace Engine;

/// <summary>Components that one pass of the frame calls, in the order in which they were enabled. Safe to change during the pass.</summary>
internal sealed class HookList(int slot, Action<Component> call)
{
    private readonly List<Component?> members = [];
    private int holes;

    public int Count => members.Count - holes;

    public void Add(Component component)
    {
        component.HookSlots[slot] = members.Count;
        members.Add(component);
    }

    public void Remove(Component component)
    {
        members[component.HookSlots[slot]] = null;
        component.HookSlots[slot] = -1;
        holes++;
    }

    public void Run()
    {
        // Members that join during the pass have their first turn in the next one.
        var count = members.Count;
        for (var i = 0; i < count; i++)
        {
            if (members[i] is not { IsDestroyed: false } component)
                continue;
            try
            {
                component.EnsureStarted();
                if (members[i] == component)
                    call(component);
            }
            catch (Exception fault)
            {
                EngineLog.Exception(fault);
            }
        }
        if (holes > 32 && holes > members.Count / 4)
            Compact();
    }

    private void Compact()
    {
        var kept = 0;
        // By index: a list does not let itself be written while it is enumerated.
        for (var i = 0; i < members.Count; i++)
        {
            if (members[i] is not { } member)
                continue;
            member.HookSlots[slot] = kept;
            members[kept++] = member;
        }
        members.RemoveRange(kept, members.Count - kept);
        holes = 0;
    }
}
