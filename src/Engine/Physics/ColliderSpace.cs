using Numerics = System.Numerics;

namespace Engine;

/// <summary>
/// All running colliders by where they are. What stands still is sorted into a tree; what moves is few and looked at
/// one by one, until it has come to rest.
/// </summary>
internal sealed class ColliderSpace
{
    /// <summary>Fewer than this are looked at as quickly as sorted.</summary>
    private const int WorthSorting = 32;

    private const int FramesBetweenLooks = 60;

    private readonly List<Collider> loose = [];
    private readonly List<int> places = [];
    private BoxTree tree = new([]);
    private Collider?[] settled = [];
    private int added;
    private int lastLook;

    public interface IVisitor
    {
        /// <param name="collider">One whose box the ray meets.</param>
        /// <param name="reach">How far the ray goes.</param>
        /// <returns>How far it goes from now on.</returns>
        float Visit(Collider collider, float reach);
    }

    public void Add(Collider collider)
    {
        Loosen(collider);
        added++;
    }

    public void Remove(Collider collider)
    {
        if (collider.Place >= 0)
        {
            settled[collider.Place] = null;
            return;
        }
        var last = loose[^1];
        (loose[~collider.Place], last.Place) = (last, collider.Place);
        loose.RemoveAt(loose.Count - 1);
    }

    /// <summary>The object moved, or the shape of one of its colliders changed.</summary>
    public void Unsettle(SceneObject owner)
    {
        owner.HoldsSettledColliders = false;
        foreach (var component in owner.Components)
        {
            if (component is not Collider { IsRunning: true, Place: >= 0 } collider)
                continue;
            settled[collider.Place] = null;
            Loosen(collider);
        }
    }

    /// <summary>Triangles of a mesh changed that rays have met.</summary>
    public void Reshaped(Mesh mesh)
    {
        // A settled one that changes joins the loose ones, so those come first.
        for (var i = 0; i < loose.Count; i++)
            Reshape(loose[i]);
        foreach (var collider in settled)
            Reshape(collider);

        void Reshape(Collider? collider)
        {
            if (collider is MeshCollider ground && ground.Mesh == mesh)
                ground.Changed();
        }
    }

    public void Cast<T>(Ray ray, float reach, ref T visitor) where T : struct, IVisitor
    {
        Settle();
        var search = new Search<T>(settled, visitor);
        reach = tree.Cast(ray.origin, ray.direction, reach, ref search);
        visitor = search.Visitor;
        var inverse = BoxTree.Inverse(ray.direction);
        foreach (var collider in loose)
        {
            var box = collider.Bounds;
            Numerics.Vector3 min = box.Min, max = box.Max;
            var room = BoxTree.Room(min, max);
            if (BoxTree.Meets(min - room, max + room, ray.origin, inverse, reach))
                reach = visitor.Visit(collider, reach);
        }
    }

    /// <summary>Fills the list with the colliders whose boxes touch this one.</summary>
    public void Near(Bounds box, List<Collider> found)
    {
        Settle();
        found.Clear();
        places.Clear();
        tree.Near(box, places);
        foreach (var place in places)
        {
            if (settled[place] is { } collider)
                found.Add(collider);
        }
        foreach (var collider in loose)
        {
            if (collider.Bounds.Intersects(box))
                found.Add(collider);
        }
    }

    private void Loosen(Collider collider)
    {
        collider.Place = ~loose.Count;
        loose.Add(collider);
    }

    /// <summary>Sorts anew when enough have come to rest.</summary>
    private void Settle()
    {
        if (loose.Count < WorthSorting || added < WorthSorting && (uint)(Clock.FrameCount - lastLook) < FramesBetweenLooks)
            return;
        (added, lastLook) = (0, Clock.FrameCount);
        var resting = 0;
        foreach (var collider in loose)
            resting += collider.LookWhetherItRests() ? 1 : 0;
        if (resting >= WorthSorting)
            Sort(resting);
    }

    private void Sort(int resting)
    {
        var all = new List<Collider>(settled.Length + resting);
        foreach (var collider in settled)
        {
            if (collider != null)
                all.Add(collider);
        }
        var kept = 0;
        // By index: a list does not let itself be written while it is enumerated.
        for (var i = 0; i < loose.Count; i++)
        {
            var collider = loose[i];
            if (collider.Rests)
                all.Add(collider);
            else
                (loose[kept], collider.Place) = (collider, ~kept++);
        }
        loose.RemoveRange(kept, loose.Count - kept);

        var boxes = new Bounds[all.Count];
        for (var i = 0; i < boxes.Length; i++)
            boxes[i] = all[i].Bounds;
        tree = new BoxTree(boxes);
        settled = new Collider?[boxes.Length];
        for (var i = 0; i < settled.Length; i++)
        {
            var collider = all[tree.Items[i]];
            (settled[i], collider.Place, collider.Owner.HoldsSettledColliders) = (collider, i, true);
        }
    }

    private struct Search<T>(Collider?[] settled, T visitor) : BoxTree.IVisitor where T : struct, IVisitor
    {
        public T Visitor = visitor;

        public float Visit(int at, float reach) => settled[at] is { } collider ? Visitor.Visit(collider, reach) : reach;
    }
}
