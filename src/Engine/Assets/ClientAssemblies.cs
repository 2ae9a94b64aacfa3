using System.Reflection;
using System.Runtime.Loader;

namespace Engine;

/// <summary>The engine and everything built on it: the only code whose classes data may name.</summary>
internal static class ClientAssemblies
{
    private static readonly Assembly engine = typeof(ClientAssemblies).Assembly;

    /// <summary>Of this engine's own context: a test may load several clients beside each other.</summary>
    private static IEnumerable<Assembly> Loaded => AssemblyLoadContext.GetLoadContext(engine)!.Assemblies;

    public static IEnumerable<Assembly> All => Loaded.Where(static assembly =>
        assembly == engine || assembly.GetReferencedAssemblies().Any(static used => used.Name == engine.GetName().Name));
}
