using System.Buffers;
using System.Runtime.InteropServices;
using MessagePack;

namespace Engine;

internal delegate T? StoredReader<T>(ref MessagePackReader reader);

internal delegate void StoredWriter<in T>(ref MessagePackWriter writer, T value);

/// <summary>The loops of the stored format; the compiled readers and writers of the classes call them.</summary>
internal static class StoredCollections
{
    private const int DeepestNesting = 200;

    // the reader refuses a count above the bytes left, so a damaged count cannot ask for much memory
    public static List<T>? ReadList<T>(ref MessagePackReader reader, StoredReader<T> readItem)
    {
        if (reader.TryReadNil())
            return null;
        var list = new List<T>();
        CollectionsMarshal.SetCount(list, reader.ReadArrayHeader());
        foreach (ref var item in CollectionsMarshal.AsSpan(list))
            item = readItem(ref reader)!;
        return list;
    }

    public static T[]? ReadArray<T>(ref MessagePackReader reader, StoredReader<T> readItem)
    {
        if (reader.TryReadNil())
            return null;
        var array = new T[reader.ReadArrayHeader()];
        foreach (ref var item in array.AsSpan())
            item = readItem(ref reader)!;
        return array;
    }

    public static Dictionary<TKey, TValue>? ReadDictionary<TKey, TValue>(ref MessagePackReader reader,
        StoredReader<TKey> readKey, StoredReader<TValue> readValue) where TKey : notnull
    {
        if (reader.TryReadNil())
            return null;
        var count = reader.ReadMapHeader();
        var dictionary = new Dictionary<TKey, TValue>(count);
        for (var i = 0; i < count; i++)
        {
            var key = readKey(ref reader) ?? throw new MessagePackSerializationException("a key is missing");
            dictionary[key] = readValue(ref reader)!;
        }
        return dictionary;
    }

    public static byte[]? ReadBytes(ref MessagePackReader reader) => reader.ReadBytes()?.ToArray();

    /// <summary>Starts an object whose members may hold objects themselves; damaged data must not nest without end.</summary>
    public static void Enter(ref MessagePackReader reader)
    {
        if (++reader.Depth > DeepestNesting)
            throw new MessagePackSerializationException("objects are nested too deep");
    }

    public static void ExpectMembers(ref MessagePackReader reader, int count)
    {
        var found = reader.ReadArrayHeader();
        if (found != count)
            throw new MessagePackSerializationException($"an object has {found} members where {count} are listed");
    }

    public static void WriteList<T>(ref MessagePackWriter writer, List<T>? list, StoredWriter<T> writeItem) =>
        WriteItems(ref writer, list is null, CollectionsMarshal.AsSpan(list), writeItem);

    public static void WriteArray<T>(ref MessagePackWriter writer, T[]? array, StoredWriter<T> writeItem) =>
        WriteItems(ref writer, array is null, array, writeItem);

    public static void WriteDictionary<TKey, TValue>(ref MessagePackWriter writer, Dictionary<TKey, TValue>? dictionary,
        StoredWriter<TKey> writeKey, StoredWriter<TValue> writeValue) where TKey : notnull
    {
        if (dictionary is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteMapHeader(dictionary.Count);
        foreach (var (key, value) in dictionary)
        {
            writeKey(ref writer, key);
            writeValue(ref writer, value);
        }
    }

    private static void WriteItems<T>(ref MessagePackWriter writer, bool missing, ReadOnlySpan<T> items, StoredWriter<T> writeItem)
    {
        if (missing)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteArrayHeader(items.Length);
        foreach (var item in items)
            writeItem(ref writer, item);
    }
}
