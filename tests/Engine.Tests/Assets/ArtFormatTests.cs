namespace Engine.Tests;

public sealed class ArtFormatTests
{
    public ArtFormatTests() => Host.StartHeadless();

    [Fact]
    public void A_material_finds_its_texture_and_a_mesh_keeps_its_bones_through_a_package()
    {
        var texture = new Texture(2, 1, [1, 2, 3, 255, 4, 5, 6, 255]) { Name = "Art/skin", Wrap = TextureWrap.Repeat };
        var material = new Material("Toon") { Name = "Art/fur", Color = Color.Red, MainTexture = texture, MainTextureScale = new(2, 3) };
        material.SetFloat("_Outline", 1.5f);
        material.EnableKeyword("SWAY");
        var mesh = new Mesh
        {
            Vertices = [Vector3.Zero, Vector3.Up, Vector3.Right],
            Colors = [Color.Red, Color.Green, Color.Blue],
            BoneWeights = [new(0, 1), new(1, 0.25f, 2, 0.75f), default],
            BindPoses = [Matrix.Identity],
        };
        mesh.SetTriangles([0, 1, 2], 1);
        var writer = new PackageWriter("art");
        Pack(writer, material);
        Pack(writer, texture);
        Pack(writer, mesh, "Art/mesh");

        var package = Package.Open(writer.ToArray(), "art");
        var (fur, body) = ((Material)package.Main!, package.Get<Mesh>("Art/mesh")!);

        Assert.Equal((Color.Red, 1.5f, new Vector2(2, 3)), (fur.Color, fur.GetFloat("_Outline"), fur.MainTextureScale));
        Assert.Equal(["SWAY"], fur.Keywords);
        Assert.Same(package.Get<Texture>("Art/skin"), fur.MainTexture);
        Assert.Equal(texture.Pixels.ToArray(), fur.MainTexture!.Pixels.ToArray());
        Assert.Equal(TextureWrap.Repeat, fur.MainTexture.Wrap);
        Assert.Equal((2, Vector3.Up, Color.Green, 0.75f), (body.SubMeshCount, body.Vertices[1], body.Colors[1], body.BoneWeights[1].weight1));
        Assert.Equal([0, 1, 2], body.GetTriangles(1));
    }

    private static void Pack<T>(PackageWriter package, T asset, string? name = null) where T : Asset
    {
        var format = AssetFormats.Of<T>()!;
        var writer = new AssetWriter();
        format.Write(writer, asset);
        package.Add(name ?? asset.Name, format.Code, writer.ToArray(), [.. writer.References.Select(source => new PackedReference("", source))]);
    }
}
