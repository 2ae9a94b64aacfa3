using System.Reflection;
using System.Text;

namespace Engine;

/// <summary>
/// The members of every class in one stored object, in the order their values follow each other.
/// As text: classes separated by ';', members by ' ', and "name=2" for a member whose value holds objects of class 2.
/// </summary>
internal sealed class StoredLayout
{
    public List<List<StoredMember>> Classes { get; } = [];

    public static StoredLayout Parse(string text)
    {
        var layout = new StoredLayout();
        foreach (var members in text.Split(';'))
        {
            var list = new List<StoredMember>();
            foreach (var member in members.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var parts = member.Split('=');
                list.Add(new StoredMember(parts[0], parts.Length == 2 && int.TryParse(parts[1], out var index) ? index : -1));
            }
            layout.Classes.Add(list);
        }
        if (layout.Classes.Any(members => members.Any(member => member.ClassIndex >= layout.Classes.Count)))
            throw new InvalidDataException("damaged stored object: a member names a class that is not there");
        return layout;
    }

    /// <summary>Lists the members of a type and of every type reached from it; indices tells where each type went.</summary>
    public static StoredLayout Of(Type root, Dictionary<Type, int> indices)
    {
        var layout = new StoredLayout();
        layout.Add(root, indices);
        return layout;
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var members in Classes)
        {
            if (text.Length > 0)
                text.Append(';');
            text.AppendJoin(' ', members.Select(member => member.ClassIndex < 0 ? member.Name : $"{member.Name}={member.ClassIndex}"));
        }
        return text.ToString();
    }

    /// <summary>The stored members of a class or struct, base classes first.</summary>
    public static List<MemberInfo> MembersOf(Type type)
    {
        var members = new List<MemberInfo>();
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        for (var level = type; level is not null && level != typeof(object) && level != typeof(ValueType); level = level.BaseType)
        {
            // a property of a struct is a view on its fields
            var properties = type.IsValueType ? [] : level.GetProperties(Own)
                .Where(property => property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true }
                    && property.GetIndexParameters().Length == 0);
            var own = level.GetFields(Own).Where(field => !field.IsInitOnly).Concat<MemberInfo>(properties);
            members.InsertRange(0, own.Where(member => !member.IsDefined(typeof(NotStoredAttribute))));
        }
        return members;
    }

    public static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    /// <summary>The class whose objects a value of this type holds, through arrays, lists and dictionaries; null for plain values.</summary>
    public static Type? ClassInside(Type type)
    {
        if (type.IsArray)
            return ClassInside(type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() is var generic && (generic == typeof(List<>) || generic == typeof(Dictionary<,>)))
            return ClassInside(type.GetGenericArguments()[^1]);
        return type.IsEnum || StoredPrimitives.Has(type) ? null : type;
    }

    private int Add(Type type, Dictionary<Type, int> indices)
    {
        if (indices.TryGetValue(type, out var known))
            return known;
        if (type.IsAbstract || type.IsInterface || type.IsPointer || typeof(Delegate).IsAssignableFrom(type) || type == typeof(object))
            throw new NotSupportedException($"{type} is no plain data class and cannot be stored");
        var index = indices[type] = Classes.Count;
        var members = new List<StoredMember>();
        Classes.Add(members);
        foreach (var member in MembersOf(type))
        {
            try
            {
                var inside = ClassInside(TypeOf(member));
                members.Add(new StoredMember(member.Name, inside is null ? -1 : Add(inside, indices)));
            }
            catch (NotSupportedException exception)
            {
                throw new NotSupportedException($"{type.Name}.{member.Name}: {exception.Message}");
            }
        }
        return index;
    }
}
