using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>
/// The stored fields and properties of one type. Templates fill components through this table
/// and copies of scene objects take their values through it, so both agree on what belongs to a component.
/// </summary>
public sealed class StoredMembers
{
    private static readonly ConcurrentDictionary<Type, StoredMembers> tables = new();

    private readonly Dictionary<string, TemplateMember> byName = new(StringComparer.Ordinal);
    private readonly Lazy<Action<object?, object?, CopyMap?>> copy;

    private StoredMembers(Type type)
    {
        Type = type;
        All = Collect(type);
        foreach (var member in All)
            byName[member.Name] = member;
        copy = new(CompileCopy);
    }

    public Type Type { get; }

    /// <summary>In order of declaration, those of the base class first.</summary>
    public IReadOnlyList<TemplateMember> All { get; }

    public static StoredMembers Of(Type type) => tables.GetOrAdd(type, static t => new StoredMembers(t));

    /// <summary>A class or struct marked as stored: it is kept by value inside its owner.</summary>
    public static bool IsRecord(Type type) => type.IsDefined(typeof(StoredAttribute), true);

    public TemplateMember? Find(string name) => byName.GetValueOrDefault(name);

    public object Create() => Activator.CreateInstance(Type, true)!;

    /// <summary>Copies every stored member from one object of this type to another.</summary>
    public void Copy(object source, object target, CopyMap map) => copy.Value(source, target, map);

    /// <summary>Has the runtime compile what copies such objects, which takes longer than most copies. Any thread may call it.</summary>
    public void Prepare() => copy.Value(null, null, null);

    private static List<TemplateMember> Collect(Type type)
    {
        const BindingFlags declared =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var record = IsRecord(type);
        var lineage = new Stack<Type>();
        for (var t = type; t != null && t != typeof(object) && t != typeof(ValueType); t = t.BaseType)
            lineage.Push(t);

        var members = new List<TemplateMember>();
        foreach (var owner in lineage)
        {
            foreach (var field in owner.GetFields(declared))
                if (!field.IsInitOnly && (field.IsDefined(typeof(StoredAttribute)) || (record && field.IsPublic)))
                    members.Add(new(field));
            foreach (var property in owner.GetProperties(declared))
                if (property is { CanRead: true, CanWrite: true } && property.IsDefined(typeof(StoredAttribute)))
                    members.Add(new(property));
        }

        return members;
    }

    private Action<object?, object?, CopyMap?> CompileCopy()
    {
        var source = Expression.Parameter(typeof(object));
        var target = Expression.Parameter(typeof(object));
        var map = Expression.Parameter(typeof(CopyMap));
        var body = new List<Expression>();
        foreach (var member in All)
        {
            var value = Access(source, member);
            var copier = typeof(ValueCopier<>).MakeGenericType(member.Type)
                .GetField(nameof(ValueCopier<int>.Copy))!.GetValue(null);
            body.Add(Expression.Assign(
                Access(target, member),
                copier == null ? value : Expression.Invoke(Expression.Constant(copier), value, map)));
        }

        body.Add(Expression.Empty());
        var whole = Expression.IfThen(Expression.ReferenceNotEqual(source, Expression.Constant(null)), Expression.Block(body));
        return Expression.Lambda<Action<object?, object?, CopyMap?>>(whole, source, target, map).Compile();
    }

    private static MemberExpression Access(Expression instance, TemplateMember member)
    {
        var owner = member.Info.DeclaringType!;
        // Unboxing in place lets a record struct be written where it lies.
        var typed = owner.IsValueType ? Expression.Unbox(instance, owner) : Expression.Convert(instance, owner);
        return Expression.MakeMemberAccess(typed, member.Info);
    }
}
