namespace Engine;

/// <summary>
/// Templates: a tree of scene objects that sleeps outside the world. Copies of it are what players see.
/// They are written by <see cref="TemplateCompiler"/> from text, never from live objects.
/// </summary>
internal sealed class TemplateFormat : AssetFormat
{
    public override string Code => AssetKinds.Template;
    public override Type AssetType => typeof(SceneObject);
    public override bool ReadsOnAnyThread => false;

    public override object Read(AssetReader reader)
    {
        var roots = new TemplateBuilder(reader).Build(reader.Provide);
        return roots.Count == 1 ? roots[0] : throw new InvalidDataException($"a template has {roots.Count} objects at the top");
    }
}
