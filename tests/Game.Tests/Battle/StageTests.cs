/*
 * Drives the battle stage frame by frame and checks the order in which actions, results and end
 * callbacks arrive. Rounds are built with Add and Result and handed to the stage with Play, then
 * StepUntil advances host and stage together. Results and callbacks write into one list, told, so
 * a single comparison covers both content and order. Two tests place creatures on the stage
 * instead. The stage is one shared instance that outlives a test, so both the constructor and
 * Dispose reset it.
 */
using System.Collections;

namespace Game.Tests;

public sealed class StageTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly BattleDisplayerMgr stage = BattleDisplayerMgr.instance;
    private readonly List<string> told = [];

    public StageTests() => stage.Reset();

    public void Dispose()
    {
        stage.Reset();
        stage.DestroyAllModel();
        folders.Dispose();
    }

    /// <summary>
    /// What a segment covers is settled when Play is called: "later" joins the first round after
    /// that and stays out of the first run. Both segments are queued at once, so "c hits" must wait
    /// for "first over".
    /// </summary>
    [Fact]
    public void Actions_play_one_after_the_other_and_each_segment_reports_once()
    {
        var (first, second) = (new BattleRoundInfo(stage), new BattleRoundInfo(stage));
        Add(first, "a", 3);
        Add(first, "b", 1);
        Add(second, "c", 1);
        stage.Play(first, 0, -1, () => told.Add("first over"));
        stage.Play(second, 0, -1, () => told.Add("second over"));
        Add(first, "later", 1);
        StepUntil(() => stage.IsEnd());
        Assert.Equal(["a hits", "a shown", "b hits", "b shown", "first over", "c hits", "c shown", "second over"], told);

        told.Clear();
        // The count and action number read here make a second segment of the same round, which
        // must hold just "later".
        stage.Play(first, first.GetCurrentCount(), first.GetActionNum(), () => told.Add("statuses over"));
        StepUntil(() => told.Count == 3);
        // Five further frames run after the third entry, so a callback that came twice would show
        // up in the list.
        StepUntil(static () => false, most: 5);
        Assert.Equal(["later hits", "later shown", "statuses over"], told);
        // The number of a round may come back, too.
        Assert.True(stage.IsEnd());
    }

    [Fact]
    public void A_segment_without_actions_ends_in_its_turn()
    {
        stage.Play(new BattleRoundInfo(stage), 0, -1, () => told.Add("nothing to show"));
        Assert.Equal(["nothing to show"], told);

        told.Clear();
        var busy = new BattleRoundInfo(stage);
        Add(busy, "a", 1);
        stage.Play(busy, 0, -1, null);
        stage.Play(new BattleRoundInfo(stage), 0, -1, () => told.Add("empty over"));
        Assert.Empty(told);
        StepUntil(() => stage.IsEnd());
        Assert.Equal(["a hits", "a shown", "empty over"], told);
    }

    /// <summary>
    /// The effect of "a" still runs out after Reset, so "a shown" is expected, but "last over" is
    /// not. "b" lasts 6 frames against 3 for "a", so the leftover effect finishes while the next
    /// round is playing and would expose a round that was ended by it.
    /// </summary>
    [Fact]
    public void A_round_that_was_taken_off_stage_neither_reports_nor_ends_the_next_one()
    {
        var (last, next) = (new BattleRoundInfo(stage), new BattleRoundInfo(stage));
        Add(last, "a", 3);
        Add(next, "b", 6);
        stage.Play(last, 0, -1, () => told.Add("last over"));
        StepUntil(() => told.Count > 0);
        stage.Reset();
        stage.Play(next, 0, -1, () => told.Add("next over"));
        StepUntil(() => stage.IsEnd());
        Assert.Equal(["a hits", "b hits", "a shown", "b shown", "next over"], told);
    }

    [Fact]
    public void A_result_that_throws_does_not_hold_up_the_round()
    {
        var round = new BattleRoundInfo(stage);
        var action = Add(round, "a", 1);
        // Hangs a second result on the same action, which throws from both of its handlers. The
        // good result beside it and the action after it must still play, and the end callback must
        // come.
        Result(action, "bad", 0).Fault = new InvalidOperationException("The result has a fault");
        Add(round, "b", 1);
        stage.Play(round, 0, -1, () => told.Add("over"));
        StepUntil(() => stage.IsEnd());
        Assert.Equal(["a hits", "a shown", "b hits", "b shown", "over"], told);
    }

    [Fact]
    public void Who_strikes_is_seen_on_the_way()
    {
        var fighter = new BattleEudemon { ID = 7, curBattlePos = new BattlePosInfo(EBattleGroupType.eBattleGroup_Center, 0, 1) };
        Clock.SkipVirtual(5);
        stage.AppearCharacter(fighter, false);
        var rival = new BattleEudemon { ID = 8, curBattlePos = fighter.curBattlePos };
        stage.AppearCharacter(rival, false);
        // The first creature keeps the position: a second one sent to the same place does not
        // appear.
        Assert.Same(fighter, stage.GetBattleObject(fighter.curBattlePos));
        Assert.False(rival.IsAppear);

        var arrived = false;
        fighter.SegmentMoveTo(new Vector3(5, 0, 0), 20, () => arrived = true, EAnimName.Idle);
        stage.SetActive(true);
        // A way of 5 at a speed of 20 takes 0.25 seconds, which is 15 frames at 60 a second; one
        // frame more is allowed.
        Assert.InRange(StepUntil(() => arrived), 15, 16);
    }

    [Fact]
    public void A_creature_without_a_team_can_stand_on_stage()
    {
        GameInstance.confgis = new DBConfigManager();
        GameInstance.confgis.cfgEudemonBaseMgr.ItemTable.Add(3, new CfgEudemonBase { id = 3, name = "Moth", lookface_id = 9 });
        var data = new SingleObjectData { idRole = 7, idEudType = 3, groupType = EBattleGroupType.eBattleGroup_Right, dwMaxLife = 20, dwCurLife = 15 };
        Assert.True(stage.CreateEudemon(data, 2) is { Name: "Moth", ModelId: 9, Hp: 15, MaxHp: 20, IsAppear: true });
        Assert.Equal(7u, stage.GetBattleObject(2, 2)?.ID);
        // The table has a row for type 3 and none for type 4, so creation gives null here.
        data.idEudType = 4;
        Assert.Null(stage.CreateEudemon(data, 3));
    }

    private BattleAction_StatusAccount Add(BattleRoundInfo round, string name, int frames)
    {
        var action = round.AddBattleStatusAccount();
        Result(action, name, frames);
        return action;
    }

    /// <summary>
    /// Hands the test's own list to the result, so that the entries of different results land in
    /// one sequence.
    /// </summary>
    private TestResult Result(BattleActionBase action, string name, int frames)
    {
        var result = action.AddSkillEffectData<TestResult>(null, 1);
        (result.Name, result.Frames, result.Told) = (name, frames, told);
        return result;
    }

    /// <summary>
    /// Returns the number of frames stepped, 0 if the condition holds at the start. Running into
    /// the limit raises nothing, so the caller's next assert has to notice it. The host steps
    /// before the stage in each frame.
    /// </summary>
    private int StepUntil(Func<bool> isDone, int most = 100)
    {
        var steps = 0;
        for (; steps < most && !isDone(); steps++)
        {
            Host.Step();
            stage.Display();
        }
        return steps;
    }

    private sealed class TestResult : SkillEffectData_Base
    {
        public string Name = "";
        public int Frames;
        public List<string> Told = [];
        public Exception? Fault;

        public override void ImmediateHandler()
        {
            if (Fault != null)
                throw Fault;
            Told.Add(Name + " hits");
        }

        /// <summary>
        /// Being an iterator, it throws the fault at the first step of the enumeration and not when
        /// it is called. With 0 frames it reaches "shown" without yielding.
        /// </summary>
        public override IEnumerator DoEffect(bool isNeedAnim)
        {
            if (Fault != null)
                throw Fault;
            for (var i = 0; i < Frames; i++)
                yield return null;
            Told.Add(Name + " shown");
        }
    }
}
