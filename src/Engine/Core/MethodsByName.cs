using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Finds and calls methods of components by name, private and inherited ones too.</summary>
internal static class MethodsByName
{
    private static readonly ConcurrentDictionary<(Type, string), MethodInfo?> known = new();

    /// <summary>False when the target has no such method. The argument is left out where the method takes none.</summary>
    public static bool Call(object target, string name, object? argument)
    {
        if (known.GetOrAdd((target.GetType(), name), static key => Find(key.Item1, key.Item2)) is not { } method)
            return false;
        try
        {
            method.Invoke(target, method.GetParameters().Length == 0 ? null : [argument]);
        }
        catch (TargetInvocationException fault) when (fault.InnerException != null)
        {
            System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(fault.InnerException);
        }
        return true;
    }

    private static MethodInfo? Find(Type type, string name)
    {
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
        {
            var flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            if (at.GetMethods(flags).FirstOrDefault(method => method.Name == name && method.GetParameters().Length <= 1) is { } found)
                return found;
        }
        return null;
    }
}
