namespace Scripting;

/// <summary>Bytes that reach a script as a string, unlike a byte array, which stays an array there.</summary>
public sealed class LuaBytes(byte[] bytes)
{
    public byte[] Bytes { get; } = bytes;
}
