/*
 * Leads from a Type object to the generic LuaStack.Read<T>: the first read of a type closes
 * ReadBoxed over it by reflection, and the delegate is kept for later reads.
 */
using System.Reflection;

namespace Scripting;

/// <summary>Reads a value whose type is known only while running.</summary>
internal static class LuaReaders
{
    private delegate object? Reader(LuaState state, nint stack, int index);

    /// <summary>
    /// Shared by all script states, hence the lock around each lookup.
    /// </summary>
    private static readonly Dictionary<Type, Reader> readers = [];

    public static object? Read(Type type, LuaState state, nint stack, int index)
    {
        if (type == typeof(object))
            return LuaStack.ReadObject(state, stack, index);
        Reader? reader;
        lock (readers)
        {
            if (!readers.TryGetValue(type, out reader))
            {
                var method = typeof(LuaReaders).GetMethod(nameof(ReadBoxed), BindingFlags.Static | BindingFlags.NonPublic)!;
                readers[type] = reader = method.MakeGenericMethod(type).CreateDelegate<Reader>();
            }
        }

        // Runs outside the lock, so a long or nested read holds up no other thread.
        return reader(state, stack, index);
    }

    private static object? ReadBoxed<T>(LuaState state, nint stack, int index) => LuaStack.Read<T>(state, stack, index);
}
