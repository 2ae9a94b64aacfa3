namespace Engine;

/// <summary>Everything that is wrong with a template, one line each: file, line, field and what would have been right.</summary>
public sealed class TemplateException(IReadOnlyList<string> errors) : Exception(string.Join('\n', errors))
{
    public IReadOnlyList<string> Errors { get; } = errors;
}
