namespace Game;

/// <summary>Binds the pointer buttons to the world when the engine has started.</summary>
public class MouseBindCommand : Command
{
    public override void GetHandle(object?[] args) =>
        Log.Write(LogLevel.WARN, "Picking world objects with the pointer is not built yet", []);
}
