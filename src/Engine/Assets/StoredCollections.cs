/*
 * Reads and writes lists, arrays and dictionaries as MessagePack, leaving each item, key and value
 * to a delegate that moves the same reader or writer onward. A missing collection is stored as nil
 * and an empty one as a header with count 0, so the two stay apart on loading. Items follow the
 * header without separators, so a delegate must consume exactly what its counterpart wrote.
 */
using System.Runtime.InteropServices;
using MessagePack;

namespace Engine;

/// <summary>
/// The input is passed by reference because it is a struct that holds the read position; a copy
/// would leave the caller's position behind.
/// </summary>
internal delegate T? StoredReader<T>(ref StoredInput reader);

internal delegate void StoredWriter<in T>(ref MessagePackWriter writer, T value);

/// <summary>The loops of the stored format; the compiled readers and writers of the classes call them.</summary>
internal static class StoredCollections
{
    public static List<T>? ReadList<T>(ref StoredInput reader, StoredReader<T> readItem)
    {
        if (reader.TryReadNil())
            return null;
        var list = new List<T>();
        // Sets the full length first, so that the loop can write straight into the list's storage;
        // the list must not change size meanwhile.
        CollectionsMarshal.SetCount(list, reader.ReadArrayHeader());
        foreach (ref var item in CollectionsMarshal.AsSpan(list))
            item = readItem(ref reader)!;
        return list;
    }

    public static T[]? ReadArray<T>(ref StoredInput reader, StoredReader<T> readItem)
    {
        if (reader.TryReadNil())
            return null;
        var array = new T[reader.ReadArrayHeader()];
        foreach (ref var item in array.AsSpan())
            item = readItem(ref reader)!;
        return array;
    }

    public static Dictionary<TKey, TValue>? ReadDictionary<TKey, TValue>(ref StoredInput reader,
        StoredReader<TKey> readKey, StoredReader<TValue> readValue) where TKey : notnull
    {
        if (reader.TryReadNil())
            return null;
        var count = reader.ReadMapHeader();
        var dictionary = new Dictionary<TKey, TValue>(count);
        for (var i = 0; i < count; i++)
        {
            var key = readKey(ref reader) ?? throw new InvalidDataException("a key is missing");
            // The indexer lets the last of several equal keys win, where Add would throw.
            dictionary[key] = readValue(ref reader)!;
        }
        return dictionary;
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

    /// <summary>
    /// The span of a null list or array is just as empty as that of an empty one, so missing
    /// carries the difference.
    /// </summary>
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
