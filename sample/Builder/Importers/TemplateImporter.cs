/*
 * Parses a text source and hands its objects to the result: a scene may have several at the top, a
 * template exactly one.
 */
namespace Sample.Builder;

/// <summary>Templates and scenes written as text.</summary>
public sealed class TemplateImporter : IImporter
{
    public IReadOnlyList<string> Extensions { get; } = [".template", ".scene"];

    public void Import(SourceFile file, Import result)
    {
        try
        {
            var roots = TemplateParser.Parse(file.Shown, file.ReadText());
            if (file.Extension == ".scene")
                result.SetScene(roots);
            else if (roots.Count == 1)
                result.AddTemplate(roots[0]);
            else
                result.Fail($"a template has one object at the top, this one has {roots.Count}");
        }
        catch (TemplateException fault)
        {
            // These messages go in as they are, without the name that Fail would put before them.
            result.Errors.AddRange(fault.Errors);
        }
    }
}
