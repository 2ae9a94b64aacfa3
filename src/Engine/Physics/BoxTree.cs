using Numerics = System.Numerics;

namespace Engine;

/// <summary>Boxes in a tree, so that a ray or a box looks only at those near it. It is built at once and doesn't change.</summary>
internal sealed class BoxTree
{
    private const int LeafSize = 4;

    // Halving by space reaches this depth only with boxes heaped in one place; from there on numbers are halved.
    private const int DeepestBySpace = 40;
    private const int Deepest = 80;

    private readonly int[] items;
    private GrowingArray<Node> nodes;

    public BoxTree(ReadOnlySpan<Bounds> boxes)
    {
        items = new int[boxes.Length];
        for (var i = 0; i < items.Length; i++)
            items[i] = i;
        nodes = new(Math.Max(boxes.Length, 1));
        if (boxes.Length > 0)
            Build(boxes, 0, boxes.Length, 0);
    }

    /// <summary>The boxes in the order of the tree: neighbours here are neighbours in space.</summary>
    public ReadOnlySpan<int> Items => items;

    /// <summary>What a ray does with a box that it may meet.</summary>
    public interface IVisitor
    {
        /// <param name="at">The place in <see cref="Items"/>.</param>
        /// <param name="reach">How far the ray goes.</param>
        /// <returns>How far it goes from now on.</returns>
        float Visit(int at, float reach);
    }

    /// <returns>How far the ray goes after all visits.</returns>
    public float Cast<T>(Numerics.Vector3 origin, Numerics.Vector3 direction, float reach, ref T visitor) where T : struct, IVisitor
    {
        if (items.Length == 0)
            return reach;
        var inverse = Inverse(direction);
        Span<int> open = stackalloc int[Deepest];
        var count = 0;
        open[count++] = 0;
        while (count > 0)
        {
            var at = open[--count];
            ref readonly var node = ref nodes.Items[at];
            if (!Meets(node.Min, node.Max, origin, inverse, reach))
                continue;
            if (node.Count == 0)
            {
                open[count++] = node.Next;
                open[count++] = at + 1;
                continue;
            }
            for (var i = 0; i < node.Count; i++)
                reach = visitor.Visit(node.Next + i, reach);
        }
        return reach;
    }

    /// <summary>Adds the places in <see cref="Items"/> of all boxes that may touch the given one.</summary>
    public void Near(Bounds box, List<int> found)
    {
        if (items.Length == 0)
            return;
        var (min, max) = ((Numerics.Vector3)box.Min, (Numerics.Vector3)box.Max);
        Span<int> open = stackalloc int[Deepest];
        var count = 0;
        open[count++] = 0;
        while (count > 0)
        {
            var at = open[--count];
            ref readonly var node = ref nodes.Items[at];
            if (Apart(node.Max, min) || Apart(max, node.Min))
                continue;
            if (node.Count == 0)
            {
                open[count++] = node.Next;
                open[count++] = at + 1;
                continue;
            }
            for (var i = 0; i < node.Count; i++)
                found.Add(node.Next + i);
        }
    }

    private static bool Apart(Numerics.Vector3 top, Numerics.Vector3 bottom) => top.X < bottom.X || top.Y < bottom.Y || top.Z < bottom.Z;

    /// <summary>1 by each part of a ray's direction, for <see cref="Meets"/>.</summary>
    public static Numerics.Vector3 Inverse(Numerics.Vector3 direction)
    {
        return new(Of(direction.X), Of(direction.Y), Of(direction.Z));

        // A ray along a box's side would divide 0 by 0.
        static float Of(float part) => 1 / (MathF.Abs(part) < 1e-20f ? 1e-20f : part);
    }

    /// <summary>What a box needs around it for rays that run exactly along a side.</summary>
    public static Numerics.Vector3 Room(Numerics.Vector3 min, Numerics.Vector3 max) =>
        (Numerics.Vector3.Abs(min) + Numerics.Vector3.Abs(max)) * 1e-6f + new Numerics.Vector3(1e-6f);

    public static bool Meets(Numerics.Vector3 min, Numerics.Vector3 max, Numerics.Vector3 origin, Numerics.Vector3 inverse, float reach)
    {
        var (first, second) = ((min - origin) * inverse, (max - origin) * inverse);
        var (near, far) = (Numerics.Vector3.Min(first, second), Numerics.Vector3.Max(first, second));
        return MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0)) <= MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, reach));
    }

    private void Build(ReadOnlySpan<Bounds> boxes, int first, int count, int depth)
    {
        var (min, max) = ((Numerics.Vector3)boxes[items[first]].Min, (Numerics.Vector3)boxes[items[first]].Max);
        Numerics.Vector3 lowest = boxes[items[first]].center, highest = lowest;
        foreach (var item in items.AsSpan(first, count))
        {
            ref readonly var box = ref boxes[item];
            min = Numerics.Vector3.Min(min, box.Min);
            max = Numerics.Vector3.Max(max, box.Max);
            lowest = Numerics.Vector3.Min(lowest, box.center);
            highest = Numerics.Vector3.Max(highest, box.center);
        }
        var at = nodes.Count;
        var room = Room(min, max);
        nodes.Add() = new Node { Min = min - room, Max = max + room, Next = first, Count = count };
        if (count <= LeafSize)
            return;
        var half = Split(boxes, first, count, depth, lowest, highest);
        Build(boxes, first, half, depth + 1);
        nodes.Items[at].Next = nodes.Count;
        nodes.Items[at].Count = 0;
        Build(boxes, first + half, count - half, depth + 1);
    }

    /// <summary>Brings those left of the middle of the longest side to the front and counts them.</summary>
    private int Split(ReadOnlySpan<Bounds> boxes, int first, int count, int depth, Numerics.Vector3 lowest, Numerics.Vector3 highest)
    {
        var size = highest - lowest;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        var middle = (lowest[axis] + highest[axis]) / 2;
        var part = items.AsSpan(first, count);
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            if (((Numerics.Vector3)boxes[part[i]].center)[axis] >= middle)
                continue;
            (part[left], part[i]) = (part[i], part[left]);
            left++;
        }
        return left == 0 || left == count || depth >= DeepestBySpace ? count / 2 : left;
    }

    /// <summary>A part of the tree. Its first half follows it, the second half or its boxes begin at <see cref="Next"/>.</summary>
    private struct Node
    {
        public Numerics.Vector3 Min;
        public int Next;
        public Numerics.Vector3 Max;

        /// <summary>Boxes of the lowest parts; 0 for those with halves.</summary>
        public int Count;
    }
}
