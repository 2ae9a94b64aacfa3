/*
 * Builds classes at run time that mirror given row types, and copies rows into them, so that
 * MessagePack can be measured without the client's own classes. TwinOf emits a type with the same
 * public instance fields and remembers it. The public Copy makes a typed list of twins, and the
 * private one walks a value field by field, recursing through arrays and nested objects.
 */
using System.Collections;
using System.Reflection;
using System.Reflection.Emit;
using MessagePack;

namespace Bench;

/// <summary>Makes, for a class of the client, the class that someone would write for MessagePack alone: the same fields with numbered keys.</summary>
internal sealed class PlainTwins
{
    private readonly ModuleBuilder module = AssemblyBuilder.DefineDynamicAssembly(new AssemblyName("PlainTwins"), AssemblyBuilderAccess.Run)
        .DefineDynamicModule("PlainTwins");
    private readonly Dictionary<Type, Type> twins = [];

    public IList Copy(IList rows, Type rowType)
    {
        // The list is typed by the twin, so its runtime type can be handed to the serializer.
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(TwinOf(rowType)))!;
        foreach (var row in rows)
            list.Add(Copy(row));
        return list;
    }

    private object? Copy(object? value)
    {
        if (value is Array array)
        {
            var copy = Array.CreateInstance(TwinOf(array.GetType().GetElementType()!), array.Length);
            for (var i = 0; i < array.Length; i++)
                copy.SetValue(Copy(array.GetValue(i)), i);
            return copy;
        }
        // Primitives and strings are their own twins and are passed on as they are. Arrays have to
        // be handled before this, since an array of primitives also has itself as twin and would
        // be shared instead of copied.
        if (value is null || TwinOf(value.GetType()) is var twin && twin == value.GetType())
            return value;
        var result = Activator.CreateInstance(twin)!;
        foreach (var field in twin.GetFields())
            field.SetValue(result, Copy(value.GetType().GetField(field.Name)!.GetValue(value)));
        return result;
    }

    private Type TwinOf(Type type)
    {
        if (type.IsPrimitive || type == typeof(string))
            return type;
        if (type.IsArray)
            return TwinOf(type.GetElementType()!).MakeArrayType();
        if (twins.TryGetValue(type, out var known))
            return known;
        var builder = module.DefineType(type.Name, TypeAttributes.Public | TypeAttributes.Sealed, type.IsValueType ? typeof(ValueType) : typeof(object));
        // False means that keys aren't taken from names, so the numbered keys below apply.
        builder.SetCustomAttribute(new CustomAttributeBuilder(typeof(MessagePackObjectAttribute).GetConstructor([typeof(bool)])!, [false]));
        var key = 0;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            // Asking for the field's twin first finishes nested types before the one that holds
            // them. Keys count from 0 in the order of the fields.
            var twin = builder.DefineField(field.Name, TwinOf(field.FieldType), FieldAttributes.Public);
            twin.SetCustomAttribute(new CustomAttributeBuilder(typeof(KeyAttribute).GetConstructor([typeof(int)])!, [key++]));
        }
        return twins[type] = builder.CreateType();
    }
}
