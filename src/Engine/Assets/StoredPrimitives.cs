using System.Linq.Expressions;
using MessagePack;

namespace Engine;

/// <summary>The values that are stored as they are, and the calls that read and write them.</summary>
internal static class StoredPrimitives
{
    private static readonly Dictionary<Type, string> readMethods = new()
    {
        [typeof(bool)] = nameof(MessagePackReader.ReadBoolean),
        [typeof(char)] = nameof(MessagePackReader.ReadChar),
        [typeof(byte)] = nameof(MessagePackReader.ReadByte),
        [typeof(sbyte)] = nameof(MessagePackReader.ReadSByte),
        [typeof(short)] = nameof(MessagePackReader.ReadInt16),
        [typeof(ushort)] = nameof(MessagePackReader.ReadUInt16),
        [typeof(int)] = nameof(MessagePackReader.ReadInt32),
        [typeof(uint)] = nameof(MessagePackReader.ReadUInt32),
        [typeof(long)] = nameof(MessagePackReader.ReadInt64),
        [typeof(ulong)] = nameof(MessagePackReader.ReadUInt64),
        [typeof(float)] = nameof(MessagePackReader.ReadSingle),
        [typeof(double)] = nameof(MessagePackReader.ReadDouble),
        [typeof(string)] = nameof(MessagePackReader.ReadString),
    };

    public static bool Has(Type type) => type == typeof(byte[]) || readMethods.ContainsKey(type);

    public static Expression Read(Type type, Expression reader) => type == typeof(byte[])
        ? Expression.Call(typeof(StoredCollections), nameof(StoredCollections.ReadBytes), null, reader)
        : Expression.Call(reader, typeof(MessagePackReader).GetMethod(readMethods[type], [])!);

    public static Expression Write(Expression writer, Expression value) =>
        Expression.Call(writer, typeof(MessagePackWriter).GetMethod(nameof(MessagePackWriter.Write), [value.Type])!, value);
}
