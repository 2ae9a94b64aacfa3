/*
 * Holds the sources in order of joining and lets those that match a layer mask add themselves to a
 * draw list; Places maps each source to its slot in All, where leaving makes a hole until Compact
 * closes it.
 */
namespace Engine;

/// <summary>Everything that cameras may show now: models, effects and panels alike.</summary>
public static class DrawSources
{
    // Order of joining decides between equal sorting orders, so leaving must not disturb it.
    private static readonly List<IDrawSource?> All = [];
    private static readonly Dictionary<IDrawSource, int> Places = new(ReferenceEqualityComparer.Instance);

    public static int Count => Places.Count;

    public static void Add(IDrawSource source)
    {
        if (Places.TryAdd(source, All.Count))
            All.Add(source);
    }

    public static void Remove(IDrawSource source)
    {
        if (Places.Remove(source, out var place))
            All[place] = null;
    }

    internal static void Draw(DrawList list, int mask, bool onlyCasters = false)
    {
        if (All.Count > Places.Count + 64)
            Compact();
        // The index and the fresh count let a source join or leave others while drawing, which
        // would break a foreach.
        for (var i = 0; i < All.Count; i++)
        {
            if (All[i] is not { } source || (mask >> source.Layer & 1) == 0 || onlyCasters && !source.CastsShadow)
                continue;
            try
            {
                source.Draw(list);
            }
            catch (Exception fault)
            {
                EngineLog.Exception(fault);
            }
        }
    }

    private static void Compact()
    {
        // Keeps the order but shifts slots, so each place is written anew.
        All.RemoveAll(source => source == null);
        for (var i = 0; i < All.Count; i++)
            Places[All[i]!] = i;
    }
}
