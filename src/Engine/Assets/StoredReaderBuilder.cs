/*
 * Turns a stored layout into compiled delegates that read from a StoredInput. Build asks SlotOf
 * for the root at class index 0; CompileClass emits one block that follows the stored members in
 * their order, and Value picks the expression for each by its type, coming back to SlotOf for
 * nested classes. The slots are shared by this recursion and end it where classes form a circle.
 */
using System.Linq.Expressions;

namespace Engine;

/// <summary>Compiles the readers of one stored layout: a member the class no longer has is skipped, a new one keeps its default.</summary>
internal sealed class StoredReaderBuilder(StoredLayout layout)
{
    /// <summary>
    /// The key holds the class index as well as the type, because a reader follows one stored
    /// member list and the same type under another index needs its own.
    /// </summary>
    private readonly Dictionary<(Type, int), object> slots = [];

    /// <summary>Holds a reader while others that call it are compiled; classes may refer to each other in circles.</summary>
    private sealed class Slot<T>
    {
        public StoredReader<T> Read = null!;
    }

    public Delegate Build(Type root)
    {
        var slot = SlotOf(root, 0);
        return (Delegate)slot.GetType().GetField(nameof(Slot<object>.Read))!.GetValue(slot)!;
    }

    private object SlotOf(Type type, int classIndex)
    {
        if (slots.TryGetValue((type, classIndex), out var known))
            return known;
        // Collections hand down the index unchanged and dictionary keys get -1, so a class wanted
        // where the layout recorded none fails here, during compiling and not in the middle of
        // reading.
        if (classIndex < 0)
            throw new InvalidDataException($"{type.Name}: the stored value is no object");
        // The slot is registered before its reader is compiled. A class with a member of its own
        // type then finds this slot instead of compiling itself without end.
        var slot = slots[(type, classIndex)] = Activator.CreateInstance(typeof(Slot<>).MakeGenericType(type))!;
        slot.GetType().GetField(nameof(Slot<object>.Read))!.SetValue(slot, CompileClass(type, layout.Classes[classIndex]));
        return slot;
    }

    private Delegate CompileClass(Type type, List<StoredMember> stored)
    {
        var reader = Expression.Parameter(typeof(StoredInput).MakeByRefType(), "reader");
        var target = Expression.Variable(type, "target");
        var own = StoredLayout.MembersOf(type).ToDictionary(member => member.Name);
        var end = Expression.Label(type);
        var nested = stored.Any(member => member.ClassIndex >= 0);

        var steps = new List<Expression>();
        // A stored nil returns null before Enter is reached, so Enter and Leave stay paired.
        // Structs cannot be null and get no such check.
        if (!type.IsValueType)
            steps.Add(Expression.IfThen(Expression.Call(reader, nameof(StoredInput.TryReadNil), null),
                Expression.Return(end, Expression.Default(type))));
        if (nested)
            steps.Add(Expression.Call(reader, nameof(StoredInput.Enter), null));
        steps.Add(Expression.Call(reader, nameof(StoredInput.ExpectMembers), null, Expression.Constant(stored.Count)));
        steps.Add(Expression.Assign(target, Expression.New(type)));
        foreach (var member in stored)
        {
            // The stored list decides the order. With A, B, C stored and A, C, D in the class, A
            // is read, B skipped, C read, and D keeps what the constructor gave it.
            steps.Add(own.TryGetValue(member.Name, out var info)
                ? Expression.Assign(Expression.MakeMemberAccess(target, info), Value(StoredLayout.TypeOf(info), member.ClassIndex, reader))
                : Expression.Call(reader, nameof(StoredInput.Skip), null));
        }
        if (nested)
            steps.Add(Expression.Call(reader, nameof(StoredInput.Leave), null));
        steps.Add(Expression.Label(end, target));
        return Compile(type, Expression.Block([target], steps), reader);
    }

    private Expression Value(Type type, int classIndex, ParameterExpression reader)
    {
        if (StoredPrimitives.Has(type))
            return StoredPrimitives.Read(type, reader);
        if (type.IsEnum)
            return Expression.Convert(StoredPrimitives.Read(type.GetEnumUnderlyingType(), reader), type);
        if (type.IsArray)
            return Call(nameof(StoredCollections.ReadArray), [type.GetElementType()!], reader, Item(type.GetElementType()!, classIndex));
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Call(nameof(StoredCollections.ReadList), type.GetGenericArguments(), reader, Item(type.GetGenericArguments()[0], classIndex));
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        {
            var (key, value) = (type.GetGenericArguments()[0], type.GetGenericArguments()[1]);
            return Call(nameof(StoredCollections.ReadDictionary), [key, value], reader, Item(key, -1), Item(value, classIndex));
        }
        var slot = SlotOf(type, classIndex);
        // The generated code loads the field when it runs, not now: in a circle of classes the
        // slot may still be empty at this point.
        return Expression.Invoke(Expression.Field(Expression.Constant(slot), nameof(Slot<object>.Read)), reader);
    }

    private Expression Item(Type type, int classIndex)
    {
        // An item that is itself a class is read through its slot. Others, such as the int[] in a
        // List<int[]>, get a small reader of their own, compiled at once and embedded as a
        // constant.
        if (StoredLayout.ClassInside(type) == type)
            return Expression.Field(Expression.Constant(SlotOf(type, classIndex)), nameof(Slot<object>.Read));
        var reader = Expression.Parameter(typeof(StoredInput).MakeByRefType(), "reader");
        return Expression.Constant(Compile(type, Value(type, classIndex, reader), reader));
    }

    private static Delegate Compile(Type type, Expression body, ParameterExpression reader) =>
        Expression.Lambda(typeof(StoredReader<>).MakeGenericType(type), body, reader).Compile();

    private static Expression Call(string method, Type[] types, params Expression[] arguments) =>
        Expression.Call(typeof(StoredCollections), method, types, arguments);
}
