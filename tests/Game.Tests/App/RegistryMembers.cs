using System.Reflection;

namespace Game.Tests;

/// <summary>
/// Finds everything that the registries hand out, and reads one of it. The test assembly runs this as a program,
/// because a member is made once a process.
/// </summary>
public static class RegistryMembers
{
    private static readonly (Type Type, Func<object?> Owner)[] Registries =
    [
        (typeof(GameInstance), () => null),
        (typeof(ManagerInstance), () => GameInstance.mgrs),
        (typeof(SignalInstance), () => GameInstance.signals),
        (typeof(ModelInstance), () => GameInstance.model),
    ];

    public static IEnumerable<string> All =>
        from registry in Registries
        from property in registry.Type.GetProperties()
        where property.PropertyType.IsClass
        select $"{registry.Type.Name}.{property.Name}";

    public static int Main(string[] args)
    {
        Host.StartHeadless();
        var name = args[0].Split('.');
        var (type, owner) = Registries.Single(registry => registry.Type.Name == name[0]);
        var value = type.GetProperty(name[1])!.GetValue(owner());
        Console.WriteLine(value is null ? "nothing" : "a value");
        return 0;
    }
}
