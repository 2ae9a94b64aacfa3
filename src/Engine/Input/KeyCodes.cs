namespace Engine;

/// <summary>Which keys there are, and what kind a key is of.</summary>
internal static class KeyCodes
{
    public static readonly KeyCode[] All = Enum.GetValues<KeyCode>();

    /// <summary>The key writes a character, unless a control key is held.</summary>
    public static bool IsWriting(this KeyCode key) =>
        key is >= KeyCode.Space and < KeyCode.Delete or >= KeyCode.Keypad0 and <= KeyCode.KeypadPlus or KeyCode.KeypadEquals;

    /// <summary>The key only changes what others mean.</summary>
    public static bool IsModifier(this KeyCode key) => key >= KeyCode.CapsLock;
}
