/*
 * Plays a second person from within the servers, so that the hero has somebody to meet and fight.
 * The constructor makes his account and role, places him in the town and starts Live, which acts
 * once a frame. The other methods only ask the world for something; Live answers challenges, plays
 * the fights and brings him home.
 */
using System.Collections;
using Game.Tests;
using Sample.Servers;

namespace Game.Road;

/// <summary>Another player in the town, without a client: he accepts every match, and fights the wild when asked to.</summary>
internal sealed class Neighbour
{
    private readonly OpenWorld world;
    private readonly Traveller traveller;
    private readonly BattleServerPlayer player;
    /// <summary>
    /// Whom he asks or answers; the hero must exist before a Neighbour is made.
    /// </summary>
    private uint rival = GameInstance.hero.ID;

    public Neighbour(RunningClient client, int seed)
    {
        world = client.Servers.Game.World!;
        var account = client.Servers.Accounts.Create("odo" + seed, "grey pebble")!;
        account.StartSession("s25");
        var role = client.Servers.Accounts.CreateRole(account, "Odo" + seed, 111010)!;
        // Load reads the traveller only when called, since the next line sets it.
        player = new BattleServerPlayer(role.Id, seed) { Load = () => world.Arrive(traveller!) };
        traveller = world.Join(role, player.Hear);
        world.Place(traveller);
        CoroutineManager.StartCoroutine(Live());
    }

    public uint Id => player.Id;

    /// <summary>How he plays.</summary>
    public BattleServerPlayer Player => player;

    public void Fight(uint fight) => world.AskForBattle(traveller, 0, fight);

    /// <summary>Another stray of his walks beside him.</summary>
    public void ChangeCompanion() => world.ShowStrays(traveller, traveller.Role.Strays[1].Id);

    public void ChallengeHero() => world.AskForBattle(traveller, rival, 0);

    public void Challenge(Neighbour other)
    {
        (rival, other.rival) = (other.Id, Id);
        // One request is enough: the other's Live answers it.
        world.AskForBattle(traveller, rival, 0);
    }

    private IEnumerator Live()
    {
        while (true)
        {
            if (player.HasHeard("2101") && world.Fights.Find(Id) == null)
                world.AskForBattle(traveller, rival, 0);
            // Cleared each frame, after the check, so one challenge gets one answer.
            player.Heard.Clear();
            player.Act(world.Fights.Find(Id));
            if (world.Fights.Find(Id) == null && traveller.IsElsewhere)
                world.LeaveBattle(traveller);
            yield return null;
        }
    }
}
