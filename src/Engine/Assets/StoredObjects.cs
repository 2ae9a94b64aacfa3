using System.Buffers;
using System.Collections.Concurrent;
using MessagePack;

namespace Engine;

/// <summary>
/// Stores plain data objects as bytes: public fields and public get/set properties, numbers, texts, enumerations,
/// arrays, lists, dictionaries and other plain objects inside them.
/// The bytes name the members once, so data written before a member was added or dropped still loads.
/// </summary>
public static class StoredObjects
{
    private const int FormatVersion = 1;

    private static readonly ConcurrentDictionary<(Type, string), Delegate> readers = new();
    private static readonly ConcurrentDictionary<Type, (string Layout, StoredWriter<object> Write)> writers = new();

    public static byte[] Write(object value)
    {
        var (layout, write) = writers.GetOrAdd(value.GetType(), StoredWriterBuilder.Build);
        var buffer = new ArrayBufferWriter<byte>(4096);
        var writer = new MessagePackWriter(buffer);
        writer.WriteArrayHeader(3);
        writer.Write(FormatVersion);
        writer.Write(layout);
        write(ref writer, value);
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are damaged or hold something else.</exception>
    public static T Read<T>(ReadOnlyMemory<byte> bytes) where T : class
    {
        try
        {
            var reader = new StoredInput(bytes.Span);
            if (reader.ReadArrayHeader() != 3 || reader.ReadInt32() != FormatVersion)
                throw new InvalidDataException($"not a stored object of format {FormatVersion}");
            var layout = reader.ReadString() ?? "";
            var read = (StoredReader<T>)ReaderOf(typeof(T), layout);
            return read(ref reader) ?? throw new InvalidDataException("the stored object is empty");
        }
        catch (Exception exception) when (exception is InvalidDataException or IndexOutOfRangeException or ArgumentOutOfRangeException or OverflowException)
        {
            throw new InvalidDataException($"{typeof(T).Name}: damaged stored object: {exception.Message}", exception);
        }
    }

    /// <summary>
    /// Compiles the reader for what this build would write. For a large class that takes a good part of a second, which a
    /// worker can spend before the bytes are there.
    /// </summary>
    public static void PrepareToRead<T>() where T : class => ReaderOf(typeof(T), StoredLayout.Of(typeof(T), []).ToString());

    private static Delegate ReaderOf(Type type, string layout) => readers.GetOrAdd((type, layout),
        static key => new StoredReaderBuilder(StoredLayout.Parse(key.Item2)).Build(key.Item1));
}
