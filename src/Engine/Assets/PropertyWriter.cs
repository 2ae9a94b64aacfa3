using System.Reflection;

namespace Engine;

/// <summary>Writes a property of a class. Reflection would have the runtime compile a method for each property that a template fills.</summary>
internal abstract class PropertyWriter
{
    public static PropertyWriter Of(PropertyInfo property) =>
        (PropertyWriter)Activator.CreateInstance(typeof(PropertyWriter<,>).MakeGenericType(property.DeclaringType!, property.PropertyType), property)!;

    public abstract void Write(object owner, object? value);
}

internal sealed class PropertyWriter<TOwner, TValue>(PropertyInfo property) : PropertyWriter where TOwner : class
{
    private readonly Action<TOwner, TValue?> write = property.GetSetMethod(true)!.CreateDelegate<Action<TOwner, TValue?>>();

    public override void Write(object owner, object? value) => write((TOwner)owner, (TValue?)value);
}
