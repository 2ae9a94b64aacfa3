/*
 * Answers ray queries and tells components which colliders enter, stay in or leave a trigger.
 * Colliders come in through Add and go out through Remove as they are enabled and disabled, or as
 * IsTrigger changes while they run. A ray query passes a struct visitor to the ColliderSpace,
 * which calls it for colliders whose boxes the ray meets and goes on with the reach that it
 * returns. Step gathers the touching pairs, compares them with those of the step before, and only
 * then calls hooks. The working lists and both dictionaries are static and reused without a lock,
 * so calls must not overlap across threads.
 */
namespace Engine;

/// <summary>Rays and triggers over all running colliders; widgets' hit areas are among them.</summary>
public static class Physics
{
    /// <summary>The layer that rays leave out unless their mask names it.</summary>
    public const int IgnoredByRays = 2;

    /// <summary>
    /// 1 &lt;&lt; 2 is 4, and ~4 has all bits set but bit 2, so only that layer is left out.
    /// </summary>
    public const int DefaultMask = ~(1 << IgnoredByRays);

    private static readonly ColliderSpace Space = new();
    private static readonly List<Collider> Triggers = [];
    private static readonly List<Collider> Near = [];
    /// <summary>
    /// The value is true when the pair already touched in the step before; that decides between
    /// Stay and Enter.
    /// </summary>
    private static Dictionary<(Collider Trigger, Collider Other), bool> touching = [];
    private static Dictionary<(Collider Trigger, Collider Other), bool> before = [];
    private static int joined;

    private static readonly Action<Component, Collider> Enter = static (component, other) => component.OnTriggerEnter(other);
    private static readonly Action<Component, Collider> Stay = static (component, other) => component.OnTriggerStay(other);
    private static readonly Action<Component, Collider> Exit = static (component, other) => component.OnTriggerExit(other);
    private static readonly List<(Collider Trigger, Collider Other, Action<Component, Collider> Hook)> News = [];

    /// <summary>Every collider that the ray meets on the mask's layers, nearest first; equal distances in the order in which the colliders joined.</summary>
    public static RayHit[] CastAll(Ray ray, float maxDistance = float.PositiveInfinity, int mask = DefaultMask)
    {
        var hits = new List<RayHit>();
        CastAll(ray, hits, maxDistance, mask);
        return [.. hits];
    }

    /// <summary>As above, into a list of the caller's, which is emptied first.</summary>
    public static void CastAll(Ray ray, List<RayHit> hits, float maxDistance = float.PositiveInfinity, int mask = DefaultMask)
    {
        hits.Clear();
        var search = new AllHits(ray, mask, hits);
        Space.Cast(ray, maxDistance, ref search);
    }

    /// <summary>The nearest hit.</summary>
    public static bool Cast(Ray ray, out RayHit hit, float maxDistance = float.PositiveInfinity, int mask = DefaultMask)
    {
        var search = new NearestHit(ray, mask);
        // By reference, because the visitor is a struct: the hit is written into it during the
        // cast and read from it afterwards.
        Space.Cast(ray, maxDistance, ref search);
        hit = search.Hit;
        // A cast that met nothing leaves the default hit, whose collider is null.
        return hit.Collider != null;
    }

    internal static void Add(Collider collider)
    {
        // A collider that joins again gets a new number and so goes behind the others when
        // distances are equal.
        collider.Turn = joined++;
        Space.Add(collider);
        if (collider.IsTrigger)
            Triggers.Add(collider);
    }

    internal static void Remove(Collider collider)
    {
        // The space and the trigger list must agree, so IsTrigger may change only between Remove
        // and Add while the collider runs; its setter keeps to that.
        Space.Remove(collider);
        if (collider.IsTrigger)
            Triggers.Remove(collider);
    }

    internal static void Unsettle(SceneObject owner) => Space.Unsettle(owner);

    internal static void Reshaped(Mesh mesh) => Space.Reshaped(mesh);

    /// <summary>Compares what touches now with the step before and tells both sides.</summary>
    internal static void Step()
    {
        (before, touching) = (touching, before);
        // After the swap this is the set from two steps ago, emptied so that it can be filled
        // again without a new dictionary.
        touching.Clear();
        // With no trigger left, pairs from the step before still need their Exit, so both counts
        // must be zero to stop here.
        if (Triggers.Count == 0 && before.Count == 0)
            return;
        foreach (var trigger in Triggers)
        {
            Space.Near(trigger.Bounds, Near);
            // The space yields colliders in the order of its tree and its loose list, which
            // changes as things move. Sorting by Turn makes the pairs come in joining order
            // instead.
            Near.Sort(static (a, b) => a.Turn.CompareTo(b.Turn));
            foreach (var other in Near)
            {
                // Two triggers meet once, not once from each side; and a panel may lie right across the world without entering it.
                if (other.Owner == trigger.Owner || other.IsTrigger && touching.ContainsKey((other, trigger))
                    || IsWidget(other) != IsWidget(trigger) || !trigger.Overlaps(other))
                    continue;
                // A pair that touches in steps 1 and 2 but not in 3 is stored with false, then
                // with true, then not at all: Enter, Stay, Exit.
                touching[(trigger, other)] = before.ContainsKey((trigger, other));
            }
        }
        // Listeners may add and remove colliders, so the news is gathered first.
        News.Clear();
        foreach (var ((trigger, other), stays) in touching)
            News.Add((trigger, other, stays ? Stay : Enter));
        foreach (var (trigger, other) in before.Keys)
        {
            // What is missing now has either moved apart or lost one of its colliders, since Near
            // finds only those still in the space.
            if (!touching.ContainsKey((trigger, other)))
                News.Add((trigger, other, Exit));
        }
        foreach (var (trigger, other, hook) in News)
        {
            Tell(trigger.Owner, other, hook);
            Tell(other.Owner, trigger, hook);
        }
    }

    private static bool IsWidget(Collider collider) => collider.Owner.Layer == WidgetEvents.WidgetLayer;

    private static void Tell(SceneObject listener, Collider other, Action<Component, Collider> hook)
    {
        // Count and IsDestroyed are read anew on each pass, since a hook may change the components
        // or destroy the listener.
        for (var i = 0; i < listener.Components.Count && !listener.IsDestroyed; i++)
        {
            if (listener.Components[i].IsDestroyed)
                continue;
            // A hook that throws is logged here, so the remaining components and the rest of the
            // news still get their turn.
            try
            {
                hook(listener.Components[i], other);
            }
            catch (Exception fault)
            {
                EngineLog.Exception(fault);
            }
        }
    }

    private static bool Meets(Collider collider, Ray ray, int mask, float reach, out RayHit hit)
    {
        hit = default;
        // The shift binds tighter than the &, so this picks the layer's own bit: layer 2 under
        // DefaultMask gives 0 and is skipped before the costlier shape test.
        if ((mask >> collider.Owner.Layer & 1) == 0 || !collider.Meets(ray, reach, out var distance, out var normal))
            return false;
        hit = new RayHit(collider, ray.GetPoint(distance), normal, distance);
        return true;
    }

    private static bool IsBefore(in RayHit hit, in RayHit other) =>
        hit.Distance < other.Distance || hit.Distance == other.Distance && hit.Collider.Turn < other.Collider.Turn;

    private readonly struct AllHits(Ray ray, int mask, List<RayHit> hits) : ColliderSpace.IVisitor
    {
        public float Visit(Collider collider, float reach)
        {
            if (!Meets(collider, ray, mask, reach, out var hit))
                return reach;
            // Searches from the back to keep the list sorted: with hits at 1, 3 and 5, a new one
            // at 4 moves from place 3 to 2 and stands before 5.
            var place = hits.Count;
            while (place > 0 && IsBefore(hit, hits[place - 1]))
                place--;
            hits.Insert(place, hit);
            // The reach stays as it was, because colliders behind this hit are wanted too.
            return reach;
        }
    }

    private struct NearestHit(Ray ray, int mask) : ColliderSpace.IVisitor
    {
        public RayHit Hit;

        public float Visit(Collider collider, float reach)
        {
            if (!Meets(collider, ray, mask, reach, out var hit) || Hit.Collider != null && !IsBefore(hit, Hit))
                return reach;
            Hit = hit;
            // Shortens the ray to this hit, so that the space can pass over boxes farther away.
            return hit.Distance;
        }
    }
}
