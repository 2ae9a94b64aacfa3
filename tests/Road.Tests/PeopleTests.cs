/*
 * Leads a player through a talk in the town and on to another scene, with one fault on the game
 * server's line during the way. The person of kind 10002 is tapped and HeardOut clicks through his
 * words until the answers open; the first answer sets off the journey. Arrival, the next talk and
 * an empty error list show that the drop did no harm.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>Among the people of the sample world.</summary>
public sealed class PeopleTests : IDisposable
{
    private const uint Talk = 138, Answers = 1204;
    private const uint Odo = 10002, Miller = 10009, Mill = 1010750;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Who_asks_for_the_way_is_led_to_somebody_two_places_off() => FreshStart.Run(installation, AskForTheMill);

    private static void AskForTheMill(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        player.EnterTown();

        Npc.GetByKindIndex(Odo)!.QVOnMouseUpAsButton(0);
        player.Await(Talk);
        client.Await(() => HeardOut(player), "The end of his words");
        Assert.True(XUtil.IsTrigger(GameInstance.hero.Position, Npc.GetByKindIndex(Odo)!.Position, 3));

        // The line breaks at the first passage, and he goes on all the same.
        client.Servers.Faults.Add(new Fault(FaultKind.Drop, "game", 1010, 130));
        player.Click(Answers, "Sheet/First");
        client.Await(static () => GameInstance.scene is { sceneId: Mill, IsLoading: false }, "The place of the mill", 90);
        player.Await(Talk);
        Assert.True(Npc.GetByKindIndex(Miller)!.isNpcCanShowDialog());
        Assert.Equal(4, client.Count("<- 1010 step=105"));
        Assert.Empty(client.Errors);
    }

    /// <summary>Taps on, like somebody in a hurry.</summary>
    private static bool HeardOut(Player player)
    {
        // The answers are looked for first, so a talk that is still open beside them gets no
        // further click. Await calls this repeatedly, and it is these clicks that move the talk
        // on.
        if (Player.Open.Contains(Answers))
            return true;
        if (Player.Open.Contains(Talk))
            player.Click(Talk, "Shield");
        return false;
    }
}
