using System.Reflection;

namespace Scripting;

/// <summary>What a script state takes from its surroundings, and its limits.</summary>
[ClosedToScripts]
public sealed class LuaStateOptions
{
    /// <summary>Finds a module's text and the path that its errors name.</summary>
    public Func<string, (byte[] Text, string Path)?> ReadModule { get; init; } = _ => null;

    public Action<string> Print { get; init; } = Console.WriteLine;

    /// <summary>Hears of a script function that failed where the client called it as a delegate.</summary>
    public Action<Exception> Report { get; init; } = Console.Error.WriteLine;

    /// <summary>True for objects that scripts should see as nil.</summary>
    public Func<object, bool> IsGone { get; init; } = _ => false;

    /// <summary>Assemblies whose public members are open to scripts.</summary>
    public IReadOnlyCollection<Assembly> OpenAssemblies { get; init; } = [];

    /// <summary>How many instructions one call into a script may take: an endless one holds the picture for about half a second.</summary>
    public long InstructionLimit { get; init; } = 200_000_000;

    /// <summary>How many bytes all scripts together may hold.</summary>
    public long MemoryLimit { get; init; } = 512L << 20;
}
