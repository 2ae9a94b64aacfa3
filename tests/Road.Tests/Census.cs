/*
 * Counts what the program still holds by walking its object graph with reflection, so that two
 * counts can be compared as plain record values. Take starts from the static fields of two
 * assemblies, Reach follows references from there, and FieldsOf tells it which fields to open.
 * Scene objects are counted apart, down the child trees of two roots. Reading a static field can
 * run its type's initialiser, so a first census may itself create objects.
 */
using System.Reflection;

namespace Game.Road;

/// <summary>What the client holds between two battles, and the memory that it takes.</summary>
internal sealed record Census(int Objects, int Tasks, int Listeners, int Mappings)
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static Census Take()
    {
        var statics = new[] { typeof(Host), typeof(GameInstance) }.SelectMany(static one => one.Assembly.GetTypes())
            .Where(static type => !type.ContainsGenericParameters).SelectMany(static type => type.GetFields(Own | BindingFlags.Static))
            .Where(static field => !field.IsLiteral && !field.FieldType.IsByRefLike).Select(static field => field.GetValue(null));
        // The last battle's record keeps tasks that have ended, more of them the longer it was.
        var kinds = Reach(statics, true).Where(static one => one is not Routine { Done: true }).CountBy(static one => one.GetType().Name).ToDictionary();
        // No unfinished Routine counts as 0, but at least one Mapping must be reachable, or the
        // indexer throws.
        return new Census(
            Count(LogicApp.instance!.Owner) + Count(SceneObject.FindActive("CJ")!),
            kinds.GetValueOrDefault(nameof(Routine)),
            Reach([GameInstance.signals], false).OfType<Delegate>().Count(),
            kinds["Mapping"]);
    }

    private static int Count(SceneObject part) => 1 + part.Children.Sum(Count);

    /// <summary>Everything that these hold, directly or through others.</summary>
    /// <param name="asksListeners">Also through whoever listens to them.</param>
    private static IEnumerable<object> Reach(IEnumerable<object?> roots, bool asksListeners)
    {
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var fields = new Dictionary<Type, FieldInfo[]>();
        var unseen = new Stack<object?>(roots);
        while (unseen.TryPop(out var one))
        {
            // A Type is a MemberInfo, so this keeps the walk out of the runtime's metadata. Add
            // returns false for an object met before, which ends cycles.
            if (one is null or string or MemberInfo or Pointer || !seen.Add(one))
                continue;
            yield return one;
            // Without asksListeners a delegate is returned but not entered, so a combined one
            // counts as 1.
            if (one is Delegate && !asksListeners || one.GetType().GetElementType() is { IsPrimitive: true })
                continue;
            if (one is Array array)
            {
                foreach (var item in array)
                    unseen.Push(item);
                continue;
            }
            if (!fields.TryGetValue(one.GetType(), out var known))
                fields.Add(one.GetType(), known = [.. FieldsOf(one.GetType())]);
            foreach (var field in known)
                unseen.Push(field.GetValue(one));
        }
    }

    /// <summary>
    /// A derived type doesn't report the private fields of its bases, so each level is asked for
    /// its own.
    /// </summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type? type) => type is null ? [] : type.GetFields(Own | BindingFlags.Instance)
        .Where(static field => field.FieldType is { IsPrimitive: false, IsPointer: false, IsEnum: false, IsByRefLike: false }).Concat(FieldsOf(type.BaseType));
}
