namespace Engine;

/// <summary>Rays and triggers over all running colliders; widgets' hit areas are among them.</summary>
public static class Physics
{
    /// <summary>The layer that rays leave out unless their mask names it.</summary>
    public const int IgnoredByRays = 2;

    public const int DefaultMask = ~(1 << IgnoredByRays);

    private static readonly List<Collider> Colliders = [];
    private static readonly List<Collider> Triggers = [];
    private static Dictionary<(Collider Trigger, Collider Other), bool> touching = [];
    private static Dictionary<(Collider Trigger, Collider Other), bool> before = [];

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
        foreach (var collider in Colliders)
        {
            if ((mask >> collider.Owner.Layer & 1) == 0 || !collider.Meets(ray, maxDistance, out var distance, out var normal))
                continue;
            var place = hits.Count;
            while (place > 0 && hits[place - 1].Distance > distance)
                place--;
            hits.Insert(place, new RayHit(collider, ray.GetPoint(distance), normal, distance));
        }
    }

    /// <summary>The nearest hit.</summary>
    public static bool Cast(Ray ray, out RayHit hit, float maxDistance = float.PositiveInfinity, int mask = DefaultMask)
    {
        hit = default;
        var found = false;
        foreach (var collider in Colliders)
        {
            if ((mask >> collider.Owner.Layer & 1) == 0 || !collider.Meets(ray, maxDistance, out var distance, out var normal)
                || found && distance >= hit.Distance)
                continue;
            (hit, found) = (new RayHit(collider, ray.GetPoint(distance), normal, distance), true);
        }
        return found;
    }

    internal static void Add(Collider collider) => Colliders.Add(collider);

    internal static void Remove(Collider collider) => Colliders.Remove(collider);

    /// <summary>Compares what touches now with the step before and tells both sides.</summary>
    internal static void Step()
    {
        (before, touching) = (touching, before);
        touching.Clear();
        Triggers.Clear();
        foreach (var collider in Colliders)
        {
            if (collider.IsTrigger)
                Triggers.Add(collider);
        }
        if (Triggers.Count == 0 && before.Count == 0)
            return;
        foreach (var trigger in Triggers)
        {
            foreach (var other in Colliders)
            {
                // Two triggers meet once, not once from each side.
                if (other.Owner == trigger.Owner || other.IsTrigger && touching.ContainsKey((other, trigger)) || !trigger.Overlaps(other))
                    continue;
                touching[(trigger, other)] = before.ContainsKey((trigger, other));
            }
        }
        // Listeners may add and remove colliders, so the news is gathered first.
        News.Clear();
        foreach (var ((trigger, other), stays) in touching)
            News.Add((trigger, other, stays ? Stay : Enter));
        foreach (var (trigger, other) in before.Keys)
        {
            if (!touching.ContainsKey((trigger, other)))
                News.Add((trigger, other, Exit));
        }
        foreach (var (trigger, other, hook) in News)
        {
            Tell(trigger.Owner, other, hook);
            Tell(other.Owner, trigger, hook);
        }
    }

    private static void Tell(SceneObject listener, Collider other, Action<Component, Collider> hook)
    {
        for (var i = 0; i < listener.Components.Count && !listener.IsDestroyed; i++)
        {
            if (listener.Components[i].IsDestroyed)
                continue;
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
}
