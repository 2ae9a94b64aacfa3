/*
 * Times two ways of copying a tree of 200 scene objects and prints time and allocated memory for
 * one copy. Run builds the template asleep, then hands both ways to Measure, which destroys each
 * copy inside the timed action, so the figures include the destruction. CopyByReflection works in
 * two passes: it rebuilds the tree first, then fills in the fields.
 */
using System.Diagnostics;
using System.Reflection;

namespace Bench;

/// <summary>Copying a template of 200 objects, as every cell of a list does; beside it the same copy by reflection.</summary>
public sealed class TemplateBenchmark : IBenchmark
{
    private const int Copies = 500;

    public string Name => "template";

    public void Run()
    {
        Host.StartHeadless();
        var template = SceneObject.CreateAsleep("Template");
        Part? last = null;
        for (var i = 0; i < 199; i++)
        {
            // Every tenth part hangs on the template and the next ones on it: part 20 becomes
            // child 2, and parts 21 to 29 find it through GetChild(2). That makes 20 children and
            // 179 grandchildren, 200 objects with the template.
            var part = new SceneObject("part", i % 10 == 0 ? template : template.GetChild(i / 10)).AddComponent<Part>();
            (part.text, part.size, part.next) = ("label", new Vector3(i, 0, 0), last);
            last = part;
        }

        Measure("copy of 200 objects", () => template.Clone().DestroyNow());
        Measure("the same by reflection", () => CopyByReflection(template).DestroyNow());
        Host.Reset();
    }

    private static void Measure(string what, Action copy)
    {
        // Runs untimed first, so that compiling and first-use costs stay out of the figures.
        for (var i = 0; i < 200; i++)
            copy();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Copies; i++)
            copy();
        Console.WriteLine($"{what}: {watch.Elapsed.TotalMicroseconds / Copies:F0} µs, {(GC.GetAllocatedBytesForCurrentThread() - bytes) / Copies / 1024} KB");
    }

    private static SceneObject CopyByReflection(SceneObject template)
    {
        // Maps each component of the template to its copy; it must be complete before fields are
        // set, since a field may point anywhere in the tree.
        var copies = new Dictionary<object, object>();
        var result = CopyTree(template, null);
        foreach (var (original, copy) in copies)
        {
            foreach (var field in original.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            {
                // A reference to a component of the template is turned to that component's copy,
                // so part 5's next leads to the copy of part 4. Other values are not in the map
                // and are passed on as they are; null is kept apart because a dictionary takes no
                // null key.
                if (field.IsDefined(typeof(StoredAttribute)))
                    field.SetValue(copy, field.GetValue(original) is { } value ? copies.GetValueOrDefault(value, value) : null);
            }
        }
        // Waking comes last, when the stored fields are already filled.
        result.Wake();
        return result;

        SceneObject CopyTree(SceneObject original, SceneObject? parent)
        {
            var copy = SceneObject.CreateAsleep(original.Name, parent);
            foreach (var component in original.Components)
                copies[component] = copy.AddComponent(component.GetType());
            foreach (var child in original.Children)
                CopyTree(child, copy);
            return copy;
        }
    }

    public sealed class Part : Component
    {
        [Stored] public string text = "";
        [Stored] public Vector3 size;
        [Stored] public Color color;
        [Stored] public int depth;
        [Stored] public Part? next;
    }
}
