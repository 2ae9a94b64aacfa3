namespace Sample.Builder;

/// <summary>The importers, makers and steps of this program, in order of name.</summary>
public static class Plugins
{
    public static IEnumerable<T> Find<T>() => typeof(Plugins).Assembly.GetTypes()
        .Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T)))
        .OrderBy(static type => type.Name, StringComparer.Ordinal)
        .Select(static type => (T)Activator.CreateInstance(type)!);
}
