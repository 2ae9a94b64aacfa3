/*
 * Sends a material, a texture, a mesh and a sound through their asset formats into package bytes
 * and compares what an opened package gives back. Pack looks up the format for a type, lets it
 * write the asset, then adds the bytes and the references met on the way to a PackageWriter. The
 * constructor starts the headless host before each test.
 */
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
        // Filling submesh 1 alone also brings submesh 0 into being, which is why a count of 2 is
        // expected below.
        mesh.SetTriangles([0, 1, 2], 1);
        var writer = new PackageWriter("art");
        // The material goes in first because the first asset added becomes the package's Main. Its
        // texture follows later, so the reference has to be resolved by name and not by order.
        Pack(writer, material);
        Pack(writer, texture);
        Pack(writer, mesh, "Art/mesh");

        var package = Package.Open(writer.ToArray(), "art");
        var (fur, body) = ((Material)package.Main!, package.Get<Mesh>("Art/mesh")!);

        Assert.Equal((Color.Red, 1.5f, new Vector2(2, 3)), (fur.Color, fur.GetFloat("_Outline"), fur.MainTextureScale));
        Assert.Equal(["SWAY"], fur.Keywords);
        // The material must hold the very object that the package hands out, not a second copy of
        // the same pixels.
        Assert.Same(package.Get<Texture>("Art/skin"), fur.MainTexture);
        Assert.Equal(texture.Pixels.ToArray(), fur.MainTexture!.Pixels.ToArray());
        Assert.Equal(TextureWrap.Repeat, fur.MainTexture.Wrap);
        Assert.Equal((2, Vector3.Up, Color.Green, 0.75f), (body.SubMeshCount, body.Vertices[1], body.Colors[1], body.BoneWeights[1].weight1));
        Assert.Equal([0, 1, 2], body.GetTriangles(1));
    }

    [Fact]
    public void A_sound_keeps_its_length_its_channels_and_within_a_hundredth_its_shape()
    {
        // 4321 stereo frames make 8642 interleaved samples. The two channels get different waves,
        // so mixing them up would show in the error below.
        var samples = new float[2 * 4321];
        for (var i = 0; i < samples.Length; i += 2)
            (samples[i], samples[i + 1]) = (0.8f * MathF.Sin(i * 0.05f), 0.4f * MathF.Sin(i * 0.02f) * MathF.Sin(i * 0.3f));
        var writer = new PackageWriter("sounds");
        Pack(writer, new AudioClip(samples, 2, 22050) { Name = "bell" });
        var bytes = writer.ToArray();

        var clip = (AudioClip)Package.Open(bytes, "sounds").Main!;

        Assert.Equal((2, 22050, samples.Length), (clip.Channels, clip.Rate, clip.Samples.Length));
        // This is the root of the mean squared difference: the stored form may lose detail, but
        // the typical error must stay within 0.01.
        Assert.InRange(MathF.Sqrt(clip.Samples.Zip(samples, (heard, played) => (heard - played) * (heard - played)).Average()), 0, 0.01f);
        // 8642 samples would take 17284 bytes as 16-bit values; the whole package may take a
        // quarter of that, 4321 bytes.
        Assert.InRange(bytes.Length, 1, samples.Length * sizeof(short) / 4);
    }

    private static void Pack<T>(PackageWriter package, T asset, string? name = null) where T : Asset
    {
        // The format is chosen by the static type T, so callers must pass the asset as its own
        // class, not as Asset.
        var format = AssetFormats.Of<T>()!;
        var writer = new AssetWriter();
        // Writing also fills writer.References, so they can be read only after this call. The
        // empty package name marks them as lying in the same package.
        format.Write(writer, asset);
        package.Add(name ?? asset.Name, format.Code, writer.ToArray(), [.. writer.References.Select(source => new PackedReference("", source))]);
    }
}
