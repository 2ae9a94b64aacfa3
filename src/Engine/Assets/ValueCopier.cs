/*
 * Picks a way of copying for each type and keeps it as a delegate. ValueCopier<T> asks Choose once
 * per type and holds the answer in a static field, where null means that assignment is enough. The
 * array and list copiers look up the delegate of their element type only while copying, so a
 * record may contain a list of its own type. The CopyMap is passed along to redirect references.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Copies one stored value of a type: lists and records by value, references redirected into the copied tree.</summary>
internal static class ValueCopier<T>
{
    /// <summary>Null where plain assignment copies the value.</summary>
    public static readonly Func<T, CopyMap, T>? Copy = ValueCopiers.Choose<T>();
}

internal static class ValueCopiers
{
    public static bool IsPlain(Type type) =>
        type == typeof(string) || type.IsPrimitive || type.IsEnum || (type.IsValueType && !HoldsReferences(type));

    /// <summary>
    /// The order matters: arrays, lists and class records are references too and must be caught
    /// before the last line, which redirects a reference instead of copying what it points to.
    /// </summary>
    public static Func<T, CopyMap, T>? Choose<T>()
    {
        var type = typeof(T);
        if (IsPlain(type))
            return null;
        if (type.IsArray && type.GetArrayRank() == 1)
            return Make<T>(nameof(CopyArray), type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Make<T>(nameof(CopyList), type.GetGenericArguments()[0]);
        if (StoredMembers.IsRecord(type))
            return type.IsValueType ? CopyStruct : Make<T>(nameof(CopyRecord), type);
        return type.IsValueType ? null : Make<T>(nameof(Redirect), type);
    }

    /// <summary>
    /// The runtime offers this test only as a generic method, so a type known at run time has to go
    /// through reflection.
    /// </summary>
    private static bool HoldsReferences(Type type) =>
        (bool)typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!
            .MakeGenericMethod(type).Invoke(null, null)!;

    /// <summary>
    /// Finds the copier by name among the non-public static methods. It must stay private, have one
    /// type parameter and fit the delegate's signature, or this fails at run time.
    /// </summary>
    private static Func<T, CopyMap, T> Make<T>(string method, Type argument) =>
        typeof(ValueCopiers).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(argument).CreateDelegate<Func<T, CopyMap, T>>();

    private static T? Redirect<T>(T? reference, CopyMap map) where T : class => map.Redirect(reference);

    private static T[]? CopyArray<T>(T[]? source, CopyMap map)
    {
        if (source == null)
            return null;
        // The clone is shallow, which is enough for plain elements; others are then replaced one
        // by one with their copies.
        var result = (T[])source.Clone();
        if (ValueCopier<T>.Copy is { } copy)
            for (var i = 0; i < result.Length; i++)
                result[i] = copy(result[i], map);
        return result;
    }

    private static List<T>? CopyList<T>(List<T>? source, CopyMap map)
    {
        if (source == null)
            return null;
        var result = new List<T>(source);
        if (ValueCopier<T>.Copy is { } copy)
            for (var i = 0; i < result.Count; i++)
                result[i] = copy(result[i], map);
        return result;
    }

    private static T? CopyRecord<T>(T? source, CopyMap map) where T : class
    {
        if (source == null)
            return null;
        // A list declared for a base record may hold derived ones.
        var members = StoredMembers.Of(source.GetType());
        // Starts from a new object, so only what StoredMembers copies is carried over from the
        // source.
        var result = (T)members.Create();
        members.Copy(source, result, map);
        return result;
    }

    private static T CopyStruct<T>(T source, CopyMap map)
    {
        // Boxes the struct once, so that Copy fills the very box that is unboxed below; with a
        // fresh box its writes would be lost. As the box starts as a copy of the source, members
        // that are not stored keep their values.
        object result = source!;
        StoredMembers.Of(typeof(T)).Copy(source!, result, map);
        return (T)result;
    }
}
