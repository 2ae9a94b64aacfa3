namespace Engine;

/// <summary>Questions about the types of stored members that the compiler and the builder of templates share.</summary>
internal static class TemplateTypes
{
    /// <summary>What an array or list holds; null for all other types.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsArray && type.GetArrayRank() == 1 ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>A scene object, a component, or an interface that a component may have.</summary>
    public static bool IsInTree(Type type) =>
        type == typeof(SceneObject) || type.IsSubclassOf(typeof(Component)) || type == typeof(Component) || type.IsInterface;

    /// <summary>The name a person reads in messages.</summary>
    public static string Describe(Type type)
    {
        if (ItemOf(type) is { } item)
            return $"a list of {Describe(item)}";
        return type == typeof(float) || type == typeof(double) ? "a number"
            : type == typeof(string) ? "a text"
            : type == typeof(bool) ? "true or false"
            : type.IsPrimitive ? "a whole number"
            : NumberStructs.CountOf(type) is > 0 and var count ? $"{count} numbers ({type.Name})"
            : type.Name;
    }
}
