/*
 * Sends a client numbers that its tables lack, and checks that it shows a question mark and plays
 * on. Play first has the data of the arrival altered, then sends Mira's client people, goods,
 * roads and newcomers by hand, and at last leads it through a battle told message by message. It
 * ends at the results, with a look at the errors that were logged.
 */
using Sample.Servers;

namespace Game.Road;

/// <summary>A server may know more than the tables of a client that hasn't been updated yet.</summary>
public sealed class NewerServerTests : IDisposable
{
    private const uint Unknown = 987654, Bag = 130, Tip = 1203, ChooseFighter = 196, Results = 1210, Opening = 1212, NextLevel = 2018;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void What_no_table_knows_is_a_question_mark_and_the_rest_is_as_ever() => FreshStart.Run(installation, Play);

    private static void Play(string folder)
    {
        using var client = new RunningClient(folder, Player.AddMira);
        var player = new Player(client);
        // The clock that completes a role's data has come to its end.
        client.Servers.Game.Damage = static (command, body) => command == 1006 && body[1] == 3 ? [0, 3, 127, 255, 255, 255, 255, 255, 255, 255] : body;
        player.EnterTown();
        // Only the arrival is altered; what the server sends from here on passes unchanged.
        client.Servers.Game.Damage = null;
        player.Settled();

        // She is the only traveller, and what is sent through her reaches the client without the
        // server's game having a part in it.
        var mira = client.Servers.Game.World!.Scenes.SelectMany(static scene => scene.Travellers).Single();
        mira.Send(WorldMessages.Person(new CfgNpcBase { id = 0, name = "?", cellx = 120, celly = 100, modelId = 200001 }));
        mira.Send(WorldMessages.Items(mira.Id, [new Item { Id = 900, Kind = Unknown, Amount = 3 }]));
        mira.Send(WorldMessages.Road(Unknown, [Unknown]));
        mira.Send(WorldMessages.Newcomers([Unknown]));
        player.Await(Opening);
        Assert.Equal("?", player.Text(Opening, "Window/Name"));
        player.Click(Opening, "Shield");
        mira.Send(WorldMessages.Strays([], GameInstance.confgis));
        Host.Step(30);
        LuaScriptMgr.Instance.lua.Run("require('Features.Bag').panel:open() ");
        player.Await(Bag);
        LuaScriptMgr.Instance.lua.Run($"require('Features.Goods').tip:open({Unknown})");
        Assert.Equal("?", player.Text(Tip, "Card/Name"));
        GameInstance.signals.commanUI.Hide.Dispatch(Bag);

        mira.Send(new MessageWriter(2110).Text("endpoint", "no such place").Text("bucket", "b").Text("key", "k").Text("secret", "s").Text("battle", "match.log"));
        player.Await(EUIPanel.eFloatWordUI);
        Assert.Contains(player.Window(EUIPanel.eFloatWordUI).GetComponentsInChildren<Label>(), static label => label.Text == StringHelper.GetCfgStringContent(503312));

        var stranger = new CfgEudemonBase { id = Unknown, lookface_id = 300003, name = "Newcomer", hp = 50, atk = 50, def = 50, spatk = 50, spdef = 50, speed = 50 };
        // The stranger's row is made here and isn't in the client's tables, so its name can only
        // reach the fight window through the battle's messages.
        var battle = new ToldBattle(client, [ToldBattle.Kind(300002), stranger], [stranger, stranger]);
        battle.Invite();
        battle.Say(BattleMessages.Ready(30));
        player.Await(ChooseFighter);
        battle.Begin();
        Assert.Contains(player.Window(EUIPanel.eFightUI).GetComponentsInChildren<Label>(), static label => label.Text.Contains("Newcomer"));
        battle.Say(BattleMessages.Phase(BattlePhase.Over), BattleMessages.Result().U32("mode", 8).U8("won", 1).U8("end", 77).U8("moneyKind", 1).U32("money", 5)
            .U16("level", 1).U16("newLevel", 1).U32("experience", 0).U32("newExperience", 0).U32("needed", 1).U32("newNeeded", 1)
            .U8("strays", 1).U32("kind", Unknown).U8("stands", 1).U16("level", 5).U16("newLevel", 6).U32("experience", 0).U32("newExperience", 4).U32("power", 1)
            .U8("awards", 2).U16("award", 1).U32("kind", Unknown).U32("amount", 2).U16("award", 2).U32("kind", Unknown).U32("amount", 1));
        player.Await(Results);
        // The money keeps its name, while both awards of the unknown kind, the prize and the
        // newcomer, show a question mark.
        Assert.Equal(["Brass", "?", "?"], new[] { "Prizes/Prize0", "Prizes/Prize1", "Newcomer" }.Select(prize => player.Text(Results, $"Window/{prize}/Name")));
        player.Click(Results, "Window/Buttons/Leave");
        Host.Step(150);
        // Nobody hears a level rise who has gone on before the bars have grown.
        Assert.Null(GameInstance.audioMgr.GetAudio(NextLevel));
        // The client marks each match and each creature without a row with a line at the level of errors.
        Assert.DoesNotContain(client.Errors, static line => !line.Contains("主角ID") && !line.Contains("CfgEudemonBase"));
    }
}
