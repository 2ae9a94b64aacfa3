namespace Sample.Gallery;

/// <summary>Writes what was said to the log.</summary>
public sealed class WriteLineCommand : Command
{
    public const string LogSystem = "Gallery";

    public override void GetHandle(object?[] args) => Log.Write((LogLevel)args[0]!, LogSystem, "{0}", [args[1]]);
}
