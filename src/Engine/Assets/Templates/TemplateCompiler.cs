/*
 * Compiles parsed template objects into the byte stream that TemplateBuilder reads. The
 * constructor does all the work: it merges in what each object is made like, builds the tree used
 * for references, writes every object and then every component's members. The merger, the value
 * writer and this class add to one list of errors, and writing goes on after a fault so that a
 * single run reports them together. Any error ends in an exception, so incomplete bytes never
 * leave this class.
 */
namespace Engine;

/// <summary>
/// Turns the text of a template into the bytes that packages hold, and checks it completely on the way:
/// every class, member, value and reference is resolved now, so that nothing of it can fail in front of a player.
/// </summary>
public sealed class TemplateCompiler
{
    private static readonly string[] objectFields = ["like", "position", "rotation", "scale", "layer", "tag", "active", "persistent"];

    private readonly AssetWriter writer = new();
    /// <summary>
    /// Numbers start at 1, as 0 is kept to announce a text not written before.
    /// </summary>
    private readonly Dictionary<string, int> texts = new(StringComparer.Ordinal);
    private readonly List<string> errors = [];
    private readonly TemplateTree tree;
    private readonly TemplateValueWriter values;
    private int next;

    private TemplateCompiler(IReadOnlyList<TemplateObject> written, ITemplateSources sources)
    {
        var merger = new TemplateMerger(sources, errors);
        // ToList expands each root once. Left lazy, the tree and the writing loop would each
        // expand again and work on different objects.
        var roots = written.Select(root => merger.Expand(root)).ToList();
        tree = new TemplateTree(roots);
        // The value writer shares this writer and WriteText, so texts inside values count in the
        // same numbering as names.
        values = new TemplateValueWriter(writer, WriteText, tree, sources, errors);

        writer.WriteCount(roots.Count);
        foreach (var root in roots)
            WriteObject(root);
        // The second pass must visit objects in the order WriteObject wrote them, because the
        // builder matches members to components by order alone.
        for (var i = 0; i < tree.Count; i++)
        {
            foreach (var component in tree[i].Components)
                WriteMembers(component, i);
        }
        if (errors.Count > 0)
            throw new TemplateException(errors);
    }

    /// <summary>Compiles a template or scene text; the writer then holds the bytes and the assets referred to.</summary>
    public static AssetWriter Compile(string file, string text, ITemplateSources sources, bool isScene = false) =>
        Compile(file, TemplateParser.Parse(file, text), sources, isScene);

    /// <summary>Compiles what was parsed before, or made by an importer.</summary>
    public static AssetWriter Compile(string file, IReadOnlyList<TemplateObject> roots, ITemplateSources sources, bool isScene = false)
    {
        // A scene may have any number of objects at the top, even none.
        if (!isScene && roots.Count != 1)
            throw new TemplateException([$"{file}: a template has one object at the top, this one has {roots.Count}"]);
        return new TemplateCompiler(roots, sources).writer;
    }

    /// <summary>The objects with all that they are made like. Faults in that are left for compiling to tell.</summary>
    public static List<TemplateObject> Merge(IReadOnlyList<TemplateObject> roots, ITemplateSources sources)
    {
        var merger = new TemplateMerger(sources, []);
        return [.. roots.Select(root => merger.Expand(root))];
    }

    private void WriteObject(TemplateObject written)
    {
        var index = next++;
        WriteText(written.Name);
        var fields = new Dictionary<string, TemplateValue>();
        foreach (var field in written.Fields)
        {
            // Of a field given twice the first counts, and the second is reported at its own
            // place.
            if (!objectFields.Contains(field.Name))
                errors.Add($"{field.Value.Place}: an object has no '{field.Name}'{Suggest(field.Name, objectFields)}; a component's members stand below its [Class] line");
            else if (!fields.TryAdd(field.Name, field.Value))
                errors.Add($"{field.Value.Place}: '{field.Name}' is given twice");
        }

        var flags = TemplateObjectFlags.None;
        // The flag is the reverse of the field: only a written false sets Inactive, and an object
        // without the field is active.
        if (fields.TryGetValue("active", out var active) && !values.ParseBool(active, "active"))
            flags |= TemplateObjectFlags.Inactive;
        if (fields.TryGetValue("persistent", out var persistent) && values.ParseBool(persistent, "persistent"))
            flags |= TemplateObjectFlags.Persistent;
        foreach (var (name, flag) in new[]
        {
            ("position", TemplateObjectFlags.Position), ("rotation", TemplateObjectFlags.Rotation), ("scale", TemplateObjectFlags.Scale),
            ("tag", TemplateObjectFlags.Tag), ("layer", TemplateObjectFlags.Layer),
        })
        {
            // The flags tell the builder which values follow, so a flag must be set exactly when
            // its value is written below.
            if (fields.ContainsKey(name))
                flags |= flag;
        }
        writer.Write((byte)flags);
        if (fields.TryGetValue("layer", out var layer))
        {
            // 32 to 255 parse as a byte and fail the second test; 256 or -1 do not parse and leave
            // number at 0. A byte is written either way.
            if (!byte.TryParse(layer.Text, out var number) || number > 31)
                errors.Add($"{layer.Place}: layer: '{layer.Text}' is no layer; they are numbered 0 to 31");
            writer.Write(number);
        }
        if (fields.TryGetValue("tag", out var tag))
            WriteText(tag.Text);
        foreach (var name in new[] { "position", "rotation", "scale" })
        {
            if (!fields.TryGetValue(name, out var place))
                continue;
            var numbers = values.ParseNumbers(place, name, 3);
            // One number scales evenly.
            if (name == "scale" && numbers.Length == 1)
                numbers = [numbers[0], numbers[0], numbers[0]];
            else if (name == "scale" && numbers.Length == 2)
                numbers = [numbers[0], numbers[1], 1];
            // Missing numbers are filled up here: position 1 2 becomes 1, 2, 0, while scale 2 has
            // become 2, 2, 2 and scale 2 3 has become 2, 3, 1.
            for (var i = 0; i < 3; i++)
                writer.Write(i < numbers.Length ? numbers[i] : 0f);
        }

        writer.WriteCount(written.Components.Count);
        foreach (var component in written.Components)
        {
            WriteText(component.ClassName);
            var enabled = component.Fields.Find(field => field.Name == "enabled");
            // Enabled is stored beside the class name and not with the members, so the builder can
            // set it as it adds the component. Without the field it is true.
            writer.Write(enabled == null || values.ParseBool(enabled.Value, "enabled"));
            if (ComponentTypes.Find(component.ClassName) == null)
                errors.Add($"{component.Place}: there is no component [{component.ClassName}]{Suggest(component.ClassName, ComponentTypes.Names)}");
        }
        writer.WriteCount(written.Children.Count);
        // Children come after the object's own components, depth first, which gives a parent a
        // lower number than its children.
        foreach (var child in written.Children)
            WriteObject(child);
    }

    private void WriteMembers(TemplateComponent component, int owner)
    {
        // An unknown class was already reported by WriteObject, so it is passed over here. The
        // enabled field is left out because the first pass wrote it.
        if (ComponentTypes.Find(component.ClassName) is { } type)
            values.WriteMembers(type, component.Fields.FindAll(field => field.Name != "enabled"), owner);
    }

    private void WriteText(string text)
    {
        if (texts.TryGetValue(text, out var index))
        {
            writer.Write7BitEncodedInt(index);
            return;
        }
        // Count is taken before the entry is added, so the first text gets 1, which the builder
        // finds at index 0.
        texts.Add(text, texts.Count + 1);
        writer.Write7BitEncodedInt(0);
        writer.Write(text);
    }

    /// <summary>
    /// Returns an ending for an error message, or an empty text when no candidate is near enough.
    /// </summary>
    internal static string Suggest(string name, IEnumerable<string> candidates) =>
        Spelling.Nearest(name, candidates) is { } nearest ? $"; did you mean '{nearest}'?" : "";
}
