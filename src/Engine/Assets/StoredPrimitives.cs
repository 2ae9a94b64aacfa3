/*
 * Maps each directly stored type to the StoredInput method that reads it, and builds the calls
 * that read or write one such value. Callers ask Has first, then splice the expression from Read
 * or Write into the code they compile. No input is touched while these expressions are built.
 */
using System.Linq.Expressions;
using MessagePack;

namespace Engine;

/// <summary>The values that are stored as they are, and the calls that read and write them.</summary>
internal static class StoredPrimitives
{
    private static readonly Dictionary<Type, string> readMethods = new()
    {
        [typeof(bool)] = nameof(StoredInput.ReadBoolean),
        [typeof(char)] = nameof(StoredInput.ReadChar),
        [typeof(byte)] = nameof(StoredInput.ReadByte),
        [typeof(sbyte)] = nameof(StoredInput.ReadSByte),
        [typeof(short)] = nameof(StoredInput.ReadInt16),
        [typeof(ushort)] = nameof(StoredInput.ReadUInt16),
        [typeof(int)] = nameof(StoredInput.ReadInt32),
        [typeof(uint)] = nameof(StoredInput.ReadUInt32),
        [typeof(long)] = nameof(StoredInput.ReadInt64),
        [typeof(ulong)] = nameof(StoredInput.ReadUInt64),
        [typeof(float)] = nameof(StoredInput.ReadSingle),
        [typeof(double)] = nameof(StoredInput.ReadDouble),
        [typeof(string)] = nameof(StoredInput.ReadString),
        [typeof(byte[])] = nameof(StoredInput.ReadBytes),
    };

    public static bool Has(Type type) => readMethods.ContainsKey(type);

    /// <summary>
    /// Has must be true for the type; any other type throws KeyNotFoundException here, while the
    /// reader is being compiled.
    /// </summary>
    public static Expression Read(Type type, Expression reader) => Expression.Call(reader, readMethods[type], null);

    public static Expression Write(Expression writer, Expression value) =>
        Expression.Call(writer, typeof(MessagePackWriter).GetMethod(nameof(MessagePackWriter.Write), [value.Type])!, value);
}
