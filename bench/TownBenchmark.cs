namespace Bench;

/// <summary>
/// The town with sixty players who all walk, as the game runs it, against bare raylib drawing one moment of it again: the same
/// meshes, boards and shadows through the same shaders. Run it in the house's folder, after "dotnet run --project sample/Builder".
/// </summary>
public sealed class TownBenchmark : IBenchmark
{
    private const int Players = 60, InRow = 10, Rounds = 5;
    private const uint Town = 1010600, FirstPlayer = 1_000_100;

    /// <summary>Cells that everybody walks, again and again: further than he gets in one measurement, and never out of the picture.</summary>
    private const int Lap = 8;

    private static readonly Vector3 middle = new(50, 0, 47);
    private static readonly uint[] looks = [200001, 200004];

    private readonly List<Player> players = [];

    public string Name => "town";

    public void Run()
    {
        if (!Display.OpenClient(Name))
            return;
        Display.TakeWork();
        GameInstance.signals.scene.switchScene.Dispatch(Town, false);
        do
            Host.Step();
        while (GameInstance.scene.IsLoading);
        Console.WriteLine($"the town is loaded: the longest frame takes {Display.TakeWork().Longest:F0} ms without drawing");
        QVCamera.instance.AttachTo(middle, new Vector3(0, 9.36f, 5.15f));
        Gather();
        // There is no server whose return the client could wait for.
        PopupHelper.ChangeWaitState(false, 0, true);

        Console.WriteLine($"{Players} walkers");
        foreach (var (quality, name) in new[] { (1, "plain effects"), (2, "real shadows") })
        {
            SettingManager.instance.SetQualityLevel(quality);
            Compare(name);
        }
        Host.Screen?.Close();
    }

    private void Compare(string name)
    {
        Walk();
        Host.Step(10);
        var plain = new PlainPicture();
        var (town, work, bare, bytes) = (new double[Rounds], new double[Rounds], new double[Rounds], 0L);
        for (var round = 0; round < Rounds; round++)
        {
            Walk();
            Display.TakeWork();
            (town[round], var allocated) = Display.Measure(Host.Frame);
            work[round] = Display.TakeWork().Average;
            bytes = Math.Max(bytes, allocated);
            var places = players.ConvertAll(static player => player.Position);
            Host.Step();
            if (players.Where((player, i) => player.Position == places[i]).Any())
                throw new InvalidOperationException("Somebody stands.");
            bare[round] = Display.Measure(plain.Frame).Milliseconds;
        }
        Console.WriteLine($"{name}: {town.Min():F2} ms a frame, {work.Min():F2} ms of it without drawing, bare raylib {bare.Min():F2} ms: {town.Min() / bare.Min():F2} times as long "
            + $"({town.Zip(bare, static (one, other) => one / other).Order().ElementAt(Rounds / 2):F2} in the middle round); "
            + $"at most {bytes} bytes allocated in {Display.Frames} frames; {plain.Description}");
    }

    private void Gather()
    {
        var objects = GameInstance.objectManager;
        objects.SetMaxObject(Players);
        for (var i = 0; i < Players; i++)
        {
            var player = objects.On_SC_PlayerAppear(FirstPlayer + (uint)i)!;
            player.HeadBoardType = objects.GetHeadPanel(EObjectType.OtherPlayer);
            player.Position = PlaceOf(i, 0);
            (player.Name, player.ModelId, player.Level) = ($"Walker {i}", looks[i % looks.Length], 1);
            (player.m_bShowProject, player.BelongScene, player.IsWaitAppearData) = (true, GameInstance.scene.serverSceneID, false);
            objects.AppearObj(player);
            players.Add(player);
        }
        // Until the fountain's and the lamps' particles are all there, the lists of what to draw grow.
        Host.Step(300);
    }

    private void Walk()
    {
        for (var i = 0; i < Players; i++)
        {
            players[i].Position = PlaceOf(i, 0);
            var place = PlaceOf(i, Lap);
            players[i].On_SC_StartMove(new SC_StartMove
            {
                ObjectId = players[i].ID,
                MoveType = (byte)EMoveType.eMoveType_Segment,
                PosX = (ushort)(place.x / QVScene.CellSize),
                PosZ = (ushort)(place.z / QVScene.CellSize),
            });
        }
    }

    private static Vector3 PlaceOf(int i, int cells) =>
        middle + new Vector3(i % InRow - 4.5f, 0, i / InRow * 0.7f - 3.9f + cells * QVScene.CellSize);
}
