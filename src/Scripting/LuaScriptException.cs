namespace Scripting;

/// <summary>An error of a script: its message begins with the script's file and line.</summary>
public sealed class LuaScriptException(string message, string scriptTrace = "", Exception? inner = null)
    : Exception(message, inner)
{
    /// <summary>The script's own call stack at the error.</summary>
    public string ScriptTrace { get; } = scriptTrace;

    public override string ToString() => ScriptTrace.Length == 0 ? base.ToString() : $"{Message}\n{ScriptTrace}";
}
