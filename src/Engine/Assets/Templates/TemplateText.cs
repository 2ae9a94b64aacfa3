namespace Engine;

/// <summary>An object of a template as it was written. Line numbers are kept for messages.</summary>
public sealed class TemplateObject(string name, TemplatePlace place)
{
    public string Name { get; } = name;
    public TemplatePlace Place { get; } = place;

    /// <summary>What the object itself has: position, layer, active and the like.</summary>
    public List<TemplateField> Fields { get; init; } = [];

    public List<TemplateComponent> Components { get; init; } = [];
    public List<TemplateObject> Children { get; init; } = [];
}

/// <summary>A component with the values given for its members.</summary>
public sealed class TemplateComponent(string className, TemplatePlace place)
{
    public string ClassName { get; } = className;
    public TemplatePlace Place { get; } = place;
    public List<TemplateField> Fields { get; init; } = [];
}

/// <summary>One "name: value".</summary>
public sealed record TemplateField(string Name, TemplateValue Value);

/// <summary>A value: text on the line, or "-" items, or fields on the lines below.</summary>
public sealed class TemplateValue(TemplatePlace place, string text)
{
    public TemplatePlace Place { get; } = place;
    public string Text { get; } = text;
    public List<TemplateValue> Items { get; } = [];
    public List<TemplateField> Fields { get; } = [];
}

/// <summary>Where something stands in a source file.</summary>
public readonly record struct TemplatePlace(string File, int Line)
{
    public override string ToString() => $"{File}:{Line}";
}
