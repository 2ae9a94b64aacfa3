/*
 * Stores an object as its full class name followed by the bytes of StoredObjects, and reads it
 * back by looking that name up in the client's assemblies. Renaming or moving a class therefore
 * makes data stored under its old name unreadable.
 */
using System.Reflection;

namespace Engine;

/// <summary>Plain data objects, such as the design tables, under the name of their class.</summary>
public sealed class StoredObjectFormat : AssetFormat
{
    public override string Code => AssetKinds.Data;
    public override Type AssetType => typeof(object);

    public static byte[] Write(object value)
    {
        var writer = new AssetWriter();
        writer.Write(value.GetType().FullName!);
        writer.Write(StoredObjects.Write(value));
        return writer.ToArray();
    }

    public override object Read(AssetReader reader)
    {
        var name = reader.ReadString();
        var type = ClientAssemblies.All.Select(assembly => assembly.GetType(name)).FirstOrDefault(type => type != null)
            ?? throw new InvalidDataException($"this client has no class {name}");
        var read = typeof(StoredObjects).GetMethod(nameof(StoredObjects.Read))!.MakeGenericMethod(type);
        // Without this flag, reflection would wrap an InvalidDataException in a
        // TargetInvocationException.
        return read.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [reader.Bytes[(int)reader.BaseStream.Position..]], null)!;
    }
}
