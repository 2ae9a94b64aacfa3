using Sample.Builder;

namespace Sample.Gallery;

/// <summary>Shows one template from its text and again after every change to the sources. Faults are listed over the last good picture.</summary>
public sealed class TemplatePreview : Component
{
    private const float SecondsBetweenLooks = 0.3f;
    private const string Language = "EN";

    private string template = "";
    private string sample = "";
    private string state = "";
    private Catalog? catalog;
    private Package? package;
    private SceneObject? stage;

    /// <summary>What is made by code: all there is, unless others are given.</summary>
    public IReadOnlyList<IAssetMaker>? Makers { get; set; }

    /// <summary>What is wrong with the sources; empty when the shown picture is current.</summary>
    public IReadOnlyList<string> Faults { get; private set; } = [];

    public SceneObject? Shown { get; private set; }

    public void Show(string name, string? sources = null)
    {
        (template, sample) = (name, sources ?? Path.Combine(Environment.CurrentDirectory, "sample"));
        InvokeRepeating(nameof(Look), 0, SecondsBetweenLooks);
        Look();
    }

    protected override void OnGui()
    {
        for (var i = 0; i < Faults.Count; i++)
            Gui.Label(new Rect(12, 10 + i * 26, Screen.Width - 24, 26), $"[FF8A7A]{Faults[i]}[-]");
    }

    private void Look()
    {
        var files = SourceFile.Find(sample, "Art", "Builtin", "Templates");
        var texts = SourceFile.Find(sample, "Tables/Texts/" + Language);
        var now = string.Concat(files.Concat(texts).Select(static file => $"{file.RelativePath} {File.GetLastWriteTimeUtc(file.Path).Ticks}\n"));
        if (now == state)
            return;
        state = now;
        var fresh = Catalog.Import(files, catalog?.Made, Makers);
        Faults = fresh.Errors.Count > 0 || fresh.Assets.ContainsKey(template)
            ? fresh.Errors
            : [$"There is no template '{template}'; there are: {string.Join(", ", fresh.AssetNames(typeof(SceneObject)))}"];
        if (Faults.Count > 0)
            return;
        if (texts.Count > 0)
            ReadTexts();
        Rebuild(fresh);
    }

    /// <summary>Windows write texts by their ids, such as {401011}.</summary>
    private void ReadTexts()
    {
        try
        {
            var texts = new TableCompiler(Path.Combine(sample, "Tables"), null).CompileTexts(Language);
            texts.Init();
            GameInstance.strConfgis = texts;
        }
        catch (InvalidDataException fault)
        {
            Faults = [.. fault.Message.Split(Environment.NewLine).Select(static line => "sample/Tables/" + line)];
        }
    }

    private void Rebuild(Catalog fresh)
    {
        catalog = fresh;
        stage?.DestroyNow();
        package?.Unload(destroyObjects: true);
        package = Package.Open(fresh.PackWhole("preview", [template], static asset => asset.Name).ToArray(), template);
        if (fresh.Assets[template].Kind == AssetKinds.Scene)
        {
            Scenes.Load(template);
            return;
        }
        var original = (SceneObject)package.Main!;
        stage = original.GetComponentInChildren<Widget>() != null ? BuildFlatStage() : BuildSpace();
        Shown = original.Clone(stage.ChildCount > 0 ? stage.GetChild(0) : stage);
    }

    private static SceneObject BuildFlatStage()
    {
        var stage = new SceneObject("Stage") { Layer = WidgetEvents.WidgetLayer };
        var view = new SceneObject("View", stage) { LocalScale = new Vector3(320, 320, 320) };
        view.AddComponent<DrawPanel>();
        stage.AddComponent<UiRoot>();
        var camera = new SceneObject("Camera", stage).AddComponent<Camera>();
        camera.Owner.Position = new Vector3(0, 0, -500);
        (camera.Orthographic, camera.OrthographicSize, camera.Layered) = (true, 320, true);
        (camera.CullingMask, camera.Background) = (1 << WidgetEvents.WidgetLayer, GallerySkin.Night);
        return stage;
    }

    private static SceneObject BuildSpace()
    {
        var stage = new SceneObject("Stage");
        new SceneObject("Place", stage);
        var camera = new SceneObject("Camera", stage) { Tag = Camera.MainTag, Position = new Vector3(1.4f, 1.3f, 2.2f) }.AddComponent<Camera>();
        camera.Owner.LookAt(new Vector3(0, 0.6f, 0));
        new SceneObject("Sun", stage) { LocalEulerAngles = new Vector3(45, 200, 0) }.AddComponent<Light>();
        return stage;
    }
}
