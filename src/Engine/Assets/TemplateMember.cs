/*
 * Gives one field or property a common way to be read and written, choosing between reflection and
 * a PropertyWriter once, in the constructor.
 */
using System.Reflection;

namespace Engine;

/// <summary>One stored field or property of a component or record.</summary>
public sealed class TemplateMember
{
    private readonly FieldInfo? field;
    private readonly PropertyInfo? property;
    private readonly PropertyWriter? writer;

    internal TemplateMember(MemberInfo info)
    {
        Info = info;
        field = info as FieldInfo;
        property = info as PropertyInfo;
        Type = field?.FieldType ?? property!.PropertyType;
        // Only properties declared by classes get a PropertyWriter. For a struct, Set falls back
        // to reflection, which changes the boxed owner in place, so the caller must keep using
        // that same box.
        writer = property is { DeclaringType.IsValueType: false } ? PropertyWriter.Of(property) : null;
    }

    public MemberInfo Info { get; }
    public string Name => Info.Name;
    public Type Type { get; }

    public object? Get(object owner) => field != null ? field.GetValue(owner) : property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (field != null)
            field.SetValue(owner, value);
        else if (writer != null)
            writer.Write(owner, value);
        else
            property!.SetValue(owner, value);
    }
}
