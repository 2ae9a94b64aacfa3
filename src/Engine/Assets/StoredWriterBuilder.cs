/*
 * Compiles delegates that write an object's members to a MessagePackWriter, and returns them with
 * the text of the layout they follow. Build starts at the root's slot; WriteClass emits the member
 * list of a class, and WriteValue chooses by type, going back to SlotOf for nested classes. Slots
 * are keyed by type alone, because a class is written with its present members wherever it occurs.
 */
using System.Linq.Expressions;
using MessagePack;

namespace Engine;

/// <summary>Compiles the writers of one class and of the classes inside it.</summary>
internal sealed class StoredWriterBuilder
{
    private readonly Dictionary<Type, object> slots = [];

    /// <summary>Holds a writer while others that call it are compiled; classes may refer to each other in circles.</summary>
    private sealed class Slot<T>
    {
        public StoredWriter<T> Write = null!;
    }

    public static (string Layout, StoredWriter<object> Write) Build(Type root)
    {
        var layout = StoredLayout.Of(root, []).ToString();
        var slot = new StoredWriterBuilder().SlotOf(root);
        var writer = Expression.Parameter(typeof(MessagePackWriter).MakeByRefType(), "writer");
        var value = Expression.Parameter(typeof(object), "value");
        // The outer writer takes an object, so the value is cast to the root type first. A null
        // root of a class type passes the cast and is written as nil.
        var body = Expression.Invoke(Expression.Field(Expression.Constant(slot), nameof(Slot<object>.Write)), writer, Expression.Convert(value, root));
        return (layout, Expression.Lambda<StoredWriter<object>>(body, writer, value).Compile());
    }

    private object SlotOf(Type type)
    {
        if (slots.TryGetValue(type, out var known))
            return known;
        // Registered before compiling, so that a class which contains itself finds the slot. Its
        // Write stays null until the next line is done.
        var slot = slots[type] = Activator.CreateInstance(typeof(Slot<>).MakeGenericType(type))!;
        slot.GetType().GetField(nameof(Slot<object>.Write))!.SetValue(slot, Compile(type, WriteClass));
        return slot;
    }

    private Expression WriteClass(Expression writer, Expression value)
    {
        var members = StoredLayout.MembersOf(value.Type);
        // Only the member count and the values are written, without names. A reader therefore
        // needs the layout to tell which value belongs to which member.
        var steps = new List<Expression> { Expression.Call(writer, nameof(MessagePackWriter.WriteArrayHeader), null, Expression.Constant(members.Count)) };
        steps.AddRange(members.Select(member => WriteValue(writer, Expression.MakeMemberAccess(value, member))));
        var body = Expression.Block(steps);
        // A null object becomes a single nil in place of the array, which the compiled reader
        // tests for before it expects members.
        return value.Type.IsValueType ? body : Expression.IfThenElse(
            Expression.ReferenceEqual(value, Expression.Constant(null)), Expression.Call(writer, nameof(MessagePackWriter.WriteNil), null), body);
    }

    private Expression WriteValue(Expression writer, Expression value)
    {
        var type = value.Type;
        if (StoredPrimitives.Has(type))
            return StoredPrimitives.Write(writer, value);
        if (type.IsEnum)
            return StoredPrimitives.Write(writer, Expression.Convert(value, type.GetEnumUnderlyingType()));
        if (type.IsArray)
            return Call(nameof(StoredCollections.WriteArray), [type.GetElementType()!], writer, value);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Call(nameof(StoredCollections.WriteList), type.GetGenericArguments(), writer, value);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return Call(nameof(StoredCollections.WriteDictionary), type.GetGenericArguments(), writer, value);
        return Expression.Invoke(Expression.Field(Expression.Constant(SlotOf(type)), nameof(Slot<object>.Write)), writer, value);
    }

    /// <summary>
    /// The item types serve twice, as type arguments and to make one item writer each: a
    /// Dictionary&lt;string, int&gt; passes a string writer and then an int writer after the value.
    /// </summary>
    private Expression Call(string method, Type[] itemTypes, Expression writer, Expression value) =>
        Expression.Call(typeof(StoredCollections), method, itemTypes, [writer, value, .. itemTypes.Select(Item)]);

    /// <summary>
    /// A class item is loaded from its slot at run time, since that slot may not be filled yet;
    /// other items get a writer compiled here.
    /// </summary>
    private Expression Item(Type type) => StoredLayout.ClassInside(type) == type
        ? Expression.Field(Expression.Constant(SlotOf(type)), nameof(Slot<object>.Write))
        : Expression.Constant(Compile(type, WriteValue));

    /// <summary>
    /// SlotOf must pass WriteClass. With WriteValue, the writer of a class would only invoke its
    /// own slot and never reach the members.
    /// </summary>
    private static Delegate Compile(Type type, Func<Expression, Expression, Expression> write)
    {
        var writer = Expression.Parameter(typeof(MessagePackWriter).MakeByRefType(), "writer");
        var value = Expression.Parameter(type, "value");
        return Expression.Lambda(typeof(StoredWriter<>).MakeGenericType(type), write(writer, value), writer, value).Compile();
    }
}
