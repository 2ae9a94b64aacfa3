using System.Reflection;

namespace Engine;

/// <summary>The engine and everything built on it: the only code whose classes data may name.</summary>
internal static class ClientAssemblies
{
    private static readonly Assembly engine = typeof(ClientAssemblies).Assembly;

    public static IEnumerable<Assembly> All => AppDomain.CurrentDomain.GetAssemblies().Where(static assembly =>
        assembly == engine || assembly.GetReferencedAssemblies().Any(static used => used.Name == engine.GetName().Name));
}
