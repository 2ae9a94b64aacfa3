/*
 * Keeps two creature cards and one rider preview, opens and closes them together, and turns them a
 * little each frame. OnStart makes sure the shared game tables exist and then calls Open, so Cards
 * and Rider must be set before the component starts. Open and ShowNext both fill a card through
 * Show, which reads the card's place in strays from chosen. Close leaves chosen alone, so
 * reopening brings back the same creatures.
 */
namespace Sample.Gallery;

/// <summary>Fills the cards and turns what they show.</summary>
public sealed class CardsBoard : Component
{
    private const float Speed = 40;
    private const uint Rowan = 200001;
    private const ushort Goat = 2;
    private static readonly uint[] strays = [300002, 300003, 300004];

    private readonly int[] chosen = [0, 1];
    private SingleModelRTT? riding;

    public EudemonObjWidget[] Cards { get; } = new EudemonObjWidget[2];
    public TextureWidget Rider { get; set; } = null!;
    public bool IsOpen { get; private set; }

    public void Open()
    {
        // A second call while open would add another rider preview and lose hold of the first.
        if (IsOpen)
            return;
        IsOpen = true;
        for (var i = 0; i < chosen.Length; i++)
            Show(i);
        riding = ModelRTTMgr.instance.AddHorseModelRTT(Rowan, Goat, Rider, 1, new Vector3(0, 0, 5), new Vector3(0, 150, 0), Vector3.One, true,
            EAnimName.Idle, true, 512, 0.7f);
    }

    public void Close()
    {
        IsOpen = false;
        foreach (var card in Cards)
            card.DestroyModel();
        riding?.DestoryModelRtt();
        // Cleared so that OnFrame stops turning a preview that has ended.
        riding = null;
    }

    public void ShowNext(int card)
    {
        if (!IsOpen)
            return;
        // Wraps at the end of strays: card 1 starts at 1, goes to 2, then (2 + 1) % 3 = 0, which
        // is 300002.
        chosen[card] = (chosen[card] + 1) % strays.Length;
        Show(card);
    }

    protected override void OnStart()
    {
        // Show reads names from these tables, so they must be filled before Open.
        if (GameInstance.confgis == null || GameInstance.strConfgis == null)
        {
            var tables = new SampleTables();
            (GameInstance.confgis, GameInstance.strConfgis) = (tables.Design, tables.Texts[ServiceInfo.Language]);
        }
        Open();
    }

    protected override void OnFrame()
    {
        foreach (var card in Cards)
            Turn(card.GetMode());
        Turn(riding);
    }

    /// <summary>
    /// Scaling by the frame's time keeps the turning speed the same at any frame rate.
    /// </summary>
    private static void Turn(SingleModelRTT? preview) => preview?.ModelResetDir(preview.ModelGetDir() + new Vector3(0, Speed * Clock.Delta, 0));

    private void Show(int index)
    {
        var (card, id) = (Cards[index], strays[chosen[index]]);
        card.SetIdType(id);
        card.SetName(GameInstance.confgis.cfgEudemonBaseMgr[id]!.name);
        card.SetModel(id, 1, new Vector3(0, 0, 5), new Vector3(0, 150, 0), Vector3.One, true, EAnimName.Idle);
    }
}
