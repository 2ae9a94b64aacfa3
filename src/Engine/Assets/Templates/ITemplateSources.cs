namespace Engine;

/// <summary>What a template may refer to while it is compiled.</summary>
public interface ITemplateSources
{
    /// <summary>The one object at the top of another template, for "like"; null when there is no such template.</summary>
    TemplateObject? FindTemplate(string source);

    /// <summary>The full source name of an asset of the wanted class, as it is written to packages; null when there is none.</summary>
    string? FindAsset(string written, Type wanted);

    /// <summary>All assets of the wanted class, for messages.</summary>
    IEnumerable<string> AssetNames(Type wanted);
}
