namespace Sample.Builder;

/// <summary>What the first screens need of a painting beside its texture: an atlas to show it by name, and a sheet with its material.</summary>
public sealed class ScreenMaker : IAssetMaker
{
    private const string Painting = "Art/Paintings/quay";

    // In pixels, and in the units it covers: more than any shape of screen shows.
    private const int PictureWidth = 1707, PictureHeight = 960;
    private const int Width = 1536, Height = 864;

    public IEnumerable<(string Name, Action<Import> Make)> List() => [("Art/Screens/quay", Make)];

    private static void Make(Import result)
    {
        var material = new Material("Unlit/Transparent")
        {
            MainTexture = new Texture(1, 1) { Name = Painting },
            MainTextureScale = new Vector2(-1, 1),
            MainTextureOffset = new Vector2(1, 0),
        };
        result.Add(material, "material");
        result.Add(MakeSheet(), "sheet");
        result.AddTemplate("Art/Screens/quay", $"""
            Quay
              [SpriteAtlas] texture: {Painting}
                sprites:
                  - name: picture, width: {PictureWidth}, height: {PictureHeight}
            """);
    }

    /// <summary>The client mirrors the picture that it reads for a language, and so does the material; the sheet mirrors it once more.</summary>
    private static Mesh MakeSheet()
    {
        var (x, y) = (Width / 2f, Height / 2f);
        return new Mesh
        {
            Vertices = [new Vector3(-x, -y, 0), new Vector3(-x, y, 0), new Vector3(x, y, 0), new Vector3(x, -y, 0)],
            Uv = [new Vector2(1, 0), new Vector2(1, 1), new Vector2(0, 1), new Vector2(0, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
    }
}
