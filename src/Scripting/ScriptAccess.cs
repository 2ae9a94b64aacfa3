using System.Collections;
using System.Reflection;

namespace Scripting;

/// <summary>
/// Says which types and members scripts may use. Scripts arrive over the network, so beyond the game's own
/// assemblies only plain data types are open: nothing that reaches files, processes, sockets or reflection.
/// </summary>
internal sealed class ScriptAccess(IReadOnlyCollection<Assembly> openAssemblies)
{
    private static readonly HashSet<Type> plainTypes =
    [
        typeof(object), typeof(string), typeof(decimal), typeof(DateTime), typeof(TimeSpan), typeof(TimeZoneInfo), typeof(Guid),
    ];

    private static readonly string[] typeMembers = [nameof(Type.Name), nameof(Type.FullName), nameof(ToString), nameof(Equals)];

    public bool Opens(Type type)
    {
        if (type.IsArray)
            return Opens(type.GetElementType()!);
        if (type.IsPrimitive || plainTypes.Contains(type))
            return true;
        if (type.IsDefined(typeof(ClosedToScriptsAttribute), inherit: true))
            return false;
        return openAssemblies.Contains(type.Assembly)
            || type.IsAssignableTo(typeof(Delegate))
            || type.Namespace is "System.Collections" or "System.Collections.Generic" or "System.Collections.ObjectModel"
            || (type.IsAssignableTo(typeof(IEnumerator)) && type.Assembly == typeof(object).Assembly);
    }

    public bool Opens(Type type, MemberInfo member)
    {
        if (type.IsAssignableTo(typeof(Type)))
            return typeMembers.Contains(member.Name);
        if (type.IsAssignableTo(typeof(Delegate)))
            return member.Name is "Invoke" or nameof(ToString) or nameof(Equals);
        return Opens(type) && Opens(member.DeclaringType ?? type) && !member.IsDefined(typeof(ClosedToScriptsAttribute), inherit: true);
    }
}
