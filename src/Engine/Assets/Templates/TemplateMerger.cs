/*
 * Resolves the "like" field of written template objects into one plain tree. Expand first expands
 * an object's children, then looks up the template it names, expands that in turn and lays the
 * object's own content over it with Merge. A fault goes into the shared error list and the object
 * comes back without its pattern, so one run can report several.
 */
namespace Engine;

/// <summary>
/// Puts "like: Templates/Parts/Button" into effect: the object starts as a copy of the other template's,
/// and what is written below it changes or adds to the copy. Components meet by class, children and fields by name.
/// </summary>
internal sealed class TemplateMerger(ITemplateSources sources, List<string> errors)
{
    private const int DeepestNesting = 32;

    public TemplateObject Expand(TemplateObject written, int depth = 0)
    {
        var result = new TemplateObject(written.Name, written.Place)
        {
            Fields = [.. written.Fields.Where(field => field.Name != "like")],
            Components = [.. written.Components],
            Children = [.. written.Children.Select(child => Expand(child, depth))],
        };
        if (written.Fields.Find(field => field.Name == "like")?.Value is not { } like)
            return result;

        // The depth counts the "like" steps taken to get here, not levels of the tree, so children
        // receive it unchanged. Templates that lead back to themselves would recurse without end;
        // the limit turns that into an error.
        if (depth == DeepestNesting)
        {
            errors.Add($"{like.Place}: {like.Text} is made like itself");
            return result;
        }
        if (sources.FindTemplate(like.Text) is not { } pattern)
        {
            var nearest = Spelling.Nearest(like.Text, sources.AssetNames(typeof(SceneObject)));
            errors.Add($"{like.Place}: like: there is no template '{like.Text}'{(nearest == null ? "" : $"; did you mean '{nearest}'?")}");
            return result;
        }
        return Merge(Expand(pattern, depth + 1), result);
    }

    private static TemplateObject Merge(TemplateObject pattern, TemplateObject changes)
    {
        var components = pattern.Components.ToList();
        foreach (var change in changes.Components)
        {
            // Two of a class that the pattern lacks stay two.
            var index = components.FindIndex(0, pattern.Components.Count, component => component.ClassName == change.ClassName);
            if (index < 0)
                components.Add(change);
            else
                components[index] = new(change.ClassName, change.Place) { Fields = Merge(components[index].Fields, change.Fields) };
        }
        var children = pattern.Children.ToList();
        foreach (var change in changes.Children)
        {
            var index = children.FindIndex(child => child.Name == change.Name);
            if (index < 0)
                children.Add(change);
            else
                children[index] = Merge(children[index], change);
        }
        // The name and place of the using object win, while fields taken over from the pattern
        // keep their own places for messages.
        return new TemplateObject(changes.Name, changes.Place)
        {
            Fields = Merge(pattern.Fields, changes.Fields),
            Components = components,
            Children = children,
        };
    }

    /// <summary>
    /// A changed field replaces the pattern's whole value; lists and nested fields are not mixed. A
    /// pattern with position "0 20" and layer "UI", changed by position "5 5", gives the layer
    /// first and then the new position.
    /// </summary>
    private static List<TemplateField> Merge(List<TemplateField> pattern, List<TemplateField> changes) =>
        [.. pattern.Where(field => !changes.Exists(change => change.Name == field.Name)), .. changes];
}
