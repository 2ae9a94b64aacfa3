namespace Game.Road;

/// <summary>What the player does in the world through its main interface.</summary>
public sealed class MainInterfaceTests : IDisposable
{
    private const uint MainInterface = 170;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Keys_and_the_stick_steer_and_settings_are_kept() => FreshStart.Run(installation, Steer);

    private static void Steer(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();
        Host.Step(10);

        Assert.Equal((0, -1), Way(() => client.Hold(KeyCode.W, 0.5)));
        Assert.Equal((1, 0), Way(() => client.Hold(KeyCode.A, 0.5)));
        var stick = player.Window(MainInterface).Find("Steering")!;
        Assert.Equal((0, 1), Way(() => client.Pull(stick, new Vector2(0, -50), 0.5)));
        Assert.Equal((-1, 0), Way(() => client.Pull(stick, new Vector2(90, 0), 0.5)));
        Assert.Equal(4, client.Servers.Transcript.Lines.Count(static line => line.Contains("<- 1005") && line.Contains("kind=2")));
        Assert.Equal(1, client.Count("-> 1110"));

        player.Click(MainInterface, "Ways/Settings");
        player.Click(EUIPanel.eSystemSet, "Sheet/Effects/Level1");
        client.Pull(player.Window(EUIPanel.eSystemSet).Find("Sheet/Music/Track")!, Vector2.Zero, 0.1);
        player.Click(EUIPanel.eSystemSet, "Sheet/Close");
        Host.Step(30);
        Assert.Equal((1, 0.5f), (ConfigFile.instance.SpecialEffectsQuality, ConfigFile.instance.BgMusicVolume));
        Assert.Empty(client.Errors);
    }

    /// <summary>Where the hero went, to the nearest main direction; he must have stopped.</summary>
    private static (int X, int Z) Way(Action steer)
    {
        var start = GameInstance.hero.Position;
        steer();
        var end = GameInstance.hero.Position;
        Host.Step(20);
        Assert.Equal(end, GameInstance.hero.Position);
        var way = (end - start).Normalized;
        return ((int)MathF.Round(way.x), (int)MathF.Round(way.z));
    }
}
