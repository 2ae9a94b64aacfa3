/*
 * Stores a material as its shader's name, keywords, queue, vector values and textures, and
 * rebuilds it by looking the shader up and setting each property by name. Textures are written as
 * references through WriteAsset, so their pixels stay in assets of their own. An unknown shader
 * fails the whole material, while a missing texture only sets null.
 */
namespace Engine;

/// <summary>Materials: the shader by name, its values, and the textures as references.</summary>
internal sealed class MaterialFormat : AssetFormat<Material>
{
    public override string Code => "material";

    /// <summary>The textures must carry the names of their own sources.</summary>
    public override void Write(AssetWriter writer, Material asset)
    {
        writer.Write(asset.Shader.Name);
        // Keywords share one string and are split at spaces again, so none may contain a space.
        writer.Write(string.Join(' ', asset.Keywords));
        // -1 stands for no queue of its own; the reader then leaves the queue unset.
        writer.Write(asset.HasOwnQueue ? asset.Queue : -1);
        writer.WriteCount(asset.Values.Count);
        foreach (var (property, value) in asset.Values)
        {
            writer.Write(ShaderProperty.Name(property));
            writer.WriteVector(value);
        }
        writer.WriteCount(asset.Textures.Count);
        foreach (var (property, texture) in asset.Textures)
        {
            writer.Write(ShaderProperty.Name(property));
            writer.WriteAsset(texture?.Name);
        }
    }

    protected override Material ReadAsset(AssetReader reader)
    {
        var name = reader.ReadString();
        var material = new Material(Shader.Find(name) ?? throw new InvalidDataException($"it needs the unknown shader '{name}'"))
        {
            Keywords = reader.ReadString().Split(' ', StringSplitOptions.RemoveEmptyEntries),
        };
        if (reader.ReadInt32() is >= 0 and var queue)
            material.Queue = queue;
        // At least 17 bytes each: one for the name's length and 16 for the vector. A texture below
        // needs 2, a name length and a reference number.
        for (var i = reader.ReadCount(17); i > 0; i--)
            material.SetVector(reader.ReadString(), reader.ReadVector());
        for (var i = reader.ReadCount(2); i > 0; i--)
            material.SetTexture(reader.ReadString(), reader.ReadAsset<Texture>());
        return material;
    }
}
