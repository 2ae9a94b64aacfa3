using Sample.Gallery;

namespace Bench;

/// <summary>
/// Three strays against three, each with eight buffs and a text over it, on the ground where strays fight and under the battle's
/// screen, against bare raylib drawing one moment of it again. Run it in the house's folder, after "dotnet run --project sample/Builder".
/// </summary>
public sealed class BattleBenchmark : IBenchmark
{
    private const int Rounds = 5;

    /// <summary>After as many, no text is left.</summary>
    private const int TextFrames = 90;

    /// <summary>After as many, the last digits have jumped up; they stay for longer than a measurement takes.</summary>
    private const int TextSettles = 14;

    private const uint Battleground = 1010800;
    private static readonly uint[] buffs = [1001, 1003, 7160, 7080, 2001001, 2002001, 2003001, 4001];

    private readonly MadeBattle battle = new();

    public string Name => "battle";

    public void Run()
    {
        if (!Display.OpenClient(Name))
            return;
        GameInstance.model.magics.Init();
        new BattleFacade().Startup();
        var ground = (ResourceScene)ResourceManager.LoadResource(ResourceScene.ResTypeName, Battleground, null)!;
        while (!ground.IsToAssets)
            Host.Step();
        var load = Scenes.LoadAsync(ground.SceneName, true);
        while (!load.Done)
            Host.Step();
        // There is no server whose return the client could wait for.
        PopupHelper.ChangeWaitState(false, 0, true);
        var strays = GameInstance.confgis.cfgEudemonBaseMgr.ItemTable.Values.ToList();
        Display.TakeWork();
        battle.Open(strays[..3], strays[3..6]);
        GameInstance.signals.commanUI.Show.Dispatch(BattleDefine.FightPanel, null);
        GameInstance.signals.battle.battleStart.Dispatch(0, 0);
        Host.Step(60);
        Console.WriteLine($"the first battle opens: its longest frame takes {Display.TakeWork().Longest:F0} ms without drawing (players shouldn't notice: at most 100)");
        var fighters = GameInstance.model.battle.GetAllObjectList().FindAll(static one => one is BattleEudemon);
        foreach (var fighter in fighters)
        {
            foreach (var buff in buffs)
                fighter.buffGroup.AddBuff(buff, 1, false, 0, null);
        }
        Host.Step(TextFrames);

        Fly(fighters);
        Host.Step(TextSettles);
        var plain = new PlainPicture();
        var (game, work, bare, bytes) = (new double[Rounds], new double[Rounds], new double[Rounds], 0L);
        for (var round = 0; round < Rounds; round++)
        {
            Display.TakeWork();
            (game[round], var allocated) = Display.Measure(Host.Frame);
            work[round] = Display.TakeWork().Average;
            bytes = Math.Max(bytes, allocated);
            bare[round] = Display.Measure(plain.Frame).Milliseconds;
            Host.Step(TextFrames);
            Fly(fighters);
            Host.Step(TextSettles);
        }
        Console.WriteLine($"{fighters.Count} strays with {fighters.Sum(static one => one.buffGroup.m_ExistBuff.Count)} buffs: {game.Min():F2} ms a frame, {work.Min():F2} ms of it without drawing, "
            + $"bare raylib {bare.Min():F2} ms: {game.Min() / bare.Min():F2} times as long "
            + $"({game.Zip(bare, static (one, other) => one / other).Order().ElementAt(Rounds / 2):F2} in the middle round); "
            + $"at most {bytes} bytes allocated in {Display.Frames} frames; {plain.Description}");
        Host.Screen?.Close();
    }

    private static void Fly(List<BattleCharacter> fighters)
    {
        foreach (var fighter in fighters)
            GameInstance.signals.fly.CharacterHeadFlyString.Dispatch(EFlyType.eFlyType_Normal, [fighter, "120", Vector3.Zero, 1f]);
    }
}
