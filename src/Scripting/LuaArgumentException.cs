namespace Scripting;

/// <summary>A script's value that does not fit where it was given; the script sees the message with its own line.</summary>
internal sealed class LuaArgumentException(string message) : Exception(message);
