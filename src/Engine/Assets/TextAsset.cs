namespace Engine;

/// <summary>A text that came with the client or a patch: a list, a script, a notice.</summary>
public sealed class TextAsset(string text) : Asset
{
    public string Text { get; } = text;
}
