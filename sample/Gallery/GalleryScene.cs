namespace Sample.Gallery;

/// <summary>The gallery: a stage with one page shown at a time and a list of the others beside it.</summary>
public sealed class GalleryScene
{
    private readonly List<SceneObject?> built = [];
    private readonly List<Button> tabs = [];
    private readonly SceneObject view;
    private readonly WidgetKit kit;

    public GalleryScene()
    {
        Camera = new SceneObject("UI Camera") { LocalPosition = new Vector3(0, 0, -500) }.AddComponent<Camera>();
        (Camera.Orthographic, Camera.OrthographicSize, Camera.Layered) = (true, 320, true);
        (Camera.CullingMask, Camera.Depth, Camera.Background) = (1 << WidgetEvents.WidgetLayer, 10, GallerySkin.Night);

        Root = new SceneObject("UI Root") { Layer = WidgetEvents.WidgetLayer }.AddComponent<UiRoot>();
        kit = new WidgetKit(GallerySkin.CreateAtlas(Root.Owner));
        // Panels undo the root's scale for the design height, so their units are world units at that shape.
        view = new SceneObject("Gallery", Root.Owner) { LocalScale = new Vector3(320, 320, 320) };
        view.AddComponent<DrawPanel>();
        kit.Label(view, "Gallery", -470, 284, 160, 40, 28, GallerySkin.Gold).FontStyle = FontStyle.Bold;
        var pitch = Math.Min(48, 560f / Pages.Count);
        foreach (var page in Pages)
        {
            var index = tabs.Count;
            var tab = kit.Button(view, page.Title, -470, 240 - index * pitch, 164, () => Show(index), "button_calm");
            // Painted in one size, so a lower one is shown smaller as a whole.
            tab.Owner.LocalScale = new Vector3(1, (pitch - 3) / 45, 1);
            tab.Owner.GetChild(0).LocalScale = new Vector3(0.85f, 0.85f * 45 / (pitch - 3), 1);
            tabs.Add(tab);
            built.Add(null);
        }
        Show(0);
    }

    /// <summary>Every page, in the order of the list. A new page is added here and nowhere else.</summary>
    public static IReadOnlyList<IGalleryPage> Pages { get; } =
    [
        new TextPage(), new ControlsPage(), new ListsPage(), new LongListsPage(), new TreePage(), new ChatPage(), new TipsPage(),
        new MotionPage(), new ClocksPage(), new StatesPage(), new RoutePage(), new LogPage(), new ScriptsPage(),
        new StraysPage(), new KeepersPage(), new SkillsPage(), new SequencesPage(), new CardsPage(), new StagePage(), new LooksPage(), new RoomPage(), new BehavioursPage(), new SoundsPage(),
    ];

    public Camera Camera { get; }
    public UiRoot Root { get; }
    public int Current { get; private set; } = -1;

    public SceneObject Page(int index) => built[index] ?? throw new InvalidOperationException($"Page {index} was never shown");

    public void Show(int index)
    {
        if (Current >= 0)
            built[Current]?.SetActive(false);
        Current = index;
        for (var i = 0; i < tabs.Count; i++)
            tabs[i].NormalSprite = i == index ? "button" : "button_calm";
        if (built[index] is { } page)
        {
            page.SetActive(true);
            return;
        }
        // Built asleep, as templates are, so that every component finds its parts when it starts.
        page = SceneObject.CreateAsleep(Pages[index].Title + " page", view);
        page.LocalPosition = new Vector3(92, 0, 0);
        kit.Sprite(page, "panel", 0, 0, 920, 600, -10);
        Pages[index].Build(page, kit);
        page.Wake();
        built[index] = page;
    }
}
