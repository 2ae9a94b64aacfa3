namespace Sample.Builder;

/// <summary>Scene objects written as text.</summary>
public sealed class TemplateImporter : IImporter
{
    public IReadOnlyList<string> Extensions { get; } = [".template"];

    public void Import(SourceFile file, Import result)
    {
        try
        {
            var roots = TemplateParser.Parse(file.Shown, file.ReadText());
            if (roots.Count == 1)
                result.AddTemplate(roots[0]);
            else
                result.Fail($"a template has one object at the top, this one has {roots.Count}");
        }
        catch (TemplateException fault)
        {
            result.Errors.AddRange(fault.Errors);
        }
    }
}
