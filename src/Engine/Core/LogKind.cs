namespace Engine;

/// <summary>What kind of line the engine's log raises. The numbers are stored and sent.</summary>
public enum LogKind
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Info = 3,
    Exception = 4,
}
