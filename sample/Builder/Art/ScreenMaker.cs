using Sample.Art;

namespace Sample.Builder;

/// <summary>The pictures of the first screens, which are there before any package.</summary>
public sealed class ScreenMaker : IAssetMaker
{
    private const string Name = "Art/Screens/evening";

    public IEnumerable<(string Name, Action<Import> Make)> List() =>
        [(Name, Make), ("Art/Screens/logo", static result => result.Add(Texture.Decode(Logo.Paint(null), mipmaps: true)!))];

    private static void Make(Import result)
    {
        var landscape = Texture.Decode(Evening.Picture(), mipmaps: true)!;
        result.Add(landscape, "picture");
        var lights = Texture.Decode(Evening.Foreground(), mipmaps: true)!;
        result.Add(lights, "lights");
        result.Add(new Material("Unlit/Transparent") { MainTexture = Named(landscape, "picture") }, "landscape");
        result.Add(new Material("Unlit/Add") { MainTexture = Named(lights, "lights") }, "glow");
        result.Add(Sheet(isMirrored: true), "mirrored");
        result.Add(Sheet(isMirrored: false), "sheet");
        result.AddTemplate(TemplateParser.Parse(Name, $"""
            Evening
              [SpriteAtlas] texture: {Name}/picture, pixelSize: {Number((float)Evening.Width / landscape.Width)}
                sprites:
                  - name: picture, width: {landscape.Width}, height: {landscape.Height}
            """).Single());
    }

    private static string Number(float value) => value.ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Assets refer to each other by their names.</summary>
    private static Texture Named(Texture texture, string part)
    {
        texture.Name = $"{Name}/{part}";
        return texture;
    }

    /// <summary>A sheet of the picture's size. The client shows a language's own picture mirrored, so the sheet for it is mirrored, too.</summary>
    private static Mesh Sheet(bool isMirrored)
    {
        var (x, y) = (Evening.Width / 2f, Evening.Height / 2f);
        var (left, right) = isMirrored ? (1f, 0f) : (0f, 1f);
        return new Mesh
        {
            Vertices = [new Vector3(-x, -y, 0), new Vector3(-x, y, 0), new Vector3(x, y, 0), new Vector3(x, -y, 0)],
            Uv = [new Vector2(left, 0), new Vector2(left, 1), new Vector2(right, 1), new Vector2(right, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
    }
}
