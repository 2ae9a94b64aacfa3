using Sample.Builder;

namespace Sample.Gallery;

/// <summary>A piece of the world behind a page, with its art made fresh and a camera whose picture the page shows.</summary>
public sealed class GalleryStage
{
    public GalleryStage(SceneObject page, WidgetKit kit, Package art)
    {
        Art = art;
        Root = new SceneObject("Stage");
        Camera = new SceneObject("Stage Camera", Root).AddComponent<Camera>();
        (Camera.CullingMask, Camera.Depth, Camera.Target) = (~(1 << WidgetEvents.WidgetLayer), -1, new RenderTexture(1760, 900));
        kit.Add<TextureWidget>(page, "Picture", 0, 62, 880, 450, 1).MainTexture = Camera.Target;
        page.AddComponent<StageCurtain>().Stage = Root;
    }

    public Package Art { get; }
    public SceneObject Root { get; }
    public Camera Camera { get; }

    /// <summary>Makes assets and whatever they need, and sends them through the package format, as the game gets its art.</summary>
    public static Package Pack(string name, string[] wanted, params IAssetMaker[] makers)
    {
        var catalog = Catalog.Import([], null, makers);
        if (catalog.Errors.Count > 0)
            throw new InvalidDataException(string.Join('\n', catalog.Errors));
        return Package.Open(catalog.PackWhole(name, wanted, static asset => asset.Name).ToArray(), name);
    }

    public SceneObject Place(string template, Vector3 position = default)
    {
        var copy = Art.Get<SceneObject>(template)!.Clone(Root);
        copy.LocalPosition = position;
        return copy;
    }

    public void Look(Vector3 from, Vector3 at, float view)
    {
        Camera.Owner.Position = from;
        Camera.Owner.LookAt(at);
        Camera.FieldOfView = view;
    }

    /// <summary>A maker's chosen few.</summary>
    public sealed class Chosen(IAssetMaker maker, params string[] names) : IAssetMaker
    {
        public IEnumerable<(string Name, Action<Import> Make)> List() =>
            maker.List().Where(made => names.Contains(made.Name[(made.Name.LastIndexOf('/') + 1)..]));
    }
}
