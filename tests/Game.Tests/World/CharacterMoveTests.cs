/*
 * Drives one character through runs, turns, slides and jumps on a virtual clock, and checks where
 * it is, which way it looks and how often its callbacks come. StepUntil is the motor of the
 * movement tests: it moves the clock, lets the character breathe and counts the steps, so times
 * are expressed as step counts. The last test needs no time: it puts a new character into a given
 * state for each order and compares the answers with a table.
 */
namespace Game.Tests;

public sealed class CharacterMoveTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly Character character = new(1);

    public void Dispose() => folders.Dispose();

    [Fact]
    public void A_run_arrives_in_time_and_says_so_once()
    {
        var arrivals = new List<Vector3>();
        character.SegmentMoveTo(new Vector3(10, 5, 0), 7.2f, () => arrivals.Add(character.Position), EAnimName.Run);

        // 10 units at 7.2 a second take 1.39 seconds, so the fourteenth step of 0.1 arrives. The
        // five steps after it would show a second callback.
        Assert.Equal(14, StepUntil(0.1, () => arrivals.Count > 0));
        StepUntil(0.1, static () => false, most: 5);
        // The target's height of 5 is dropped: the character ends on the ground, looking along x,
        // which is a yaw of 90.
        Assert.Equal(new Vector3(10, 0, 0), Assert.Single(arrivals));
        Assert.Equal(90, character.Direction.y, 0.001f);
    }

    [Fact]
    public void Who_steps_seldom_goes_as_far()
    {
        character.SegmentMoveTo(new Vector3(0, 0, 100), 4, null, EAnimName.Run);
        StepUntil(0.5, static () => false, most: 4);
        // Four steps of half a second at speed 4 make 8. Halving the speed in the middle of the
        // run adds 2 * 2, which gives 12.
        Assert.Equal(8, character.Position.z, 0.001f);

        character.Speed /= 2;
        StepUntil(0.5, static () => false, most: 4);
        Assert.Equal(12, character.Position.z, 0.001f);
    }

    [Theory]
    [InlineData(0, -190, 170)]
    [InlineData(0, 200, -160)]
    [InlineData(350, 20, 30)]
    public void Turns_go_the_short_way(float from, float to, float way)
    {
        character.Direction = new Vector3(0, from, 0);
        character.StepMove(1, to);
        StepUntil(0.1, static () => false, most: 1);
        // A step of 0.1 seconds turns by at most 54 degrees, and by less when less is left: from
        // 350 to 20 the way is 30, done in one step.
        Assert.Equal(from + MathF.CopySign(MathF.Min(54, MathF.Abs(way)), way), character.Direction.y, 0.001f);
        StepUntil(0.1, static () => false, most: 5);
        // The yaw isn't wrapped on arrival: from 350 the way of 30 ends at 380, and from 0 to -190
        // it ends at 170.
        Assert.Equal(from + way, character.Direction.y, 0.001f);
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(90, 100)]
    [InlineData(180, 10)]
    public void Whoever_slides_arrives_wherever_he_looks(float yaw, int steps)
    {
        var arrivals = 0;
        character.SlideMoveTo(new Vector3(0, 0, 4.9f), yaw, 5, () => arrivals++);
        // 4.9 units at speed 5 need about 10 steps when he looks along the way or straight against
        // it. Looking across it takes about ten times as long, yet must still arrive. Two steps
        // more or less are allowed.
        Assert.Equal(steps, StepUntil(0.1, () => arrivals > 0, most: 200), 2.0);
        Assert.Equal(new Vector3(0, 0, 4.9f), character.Position);
    }

    [Fact]
    public void A_jump_rises_falls_and_lands_where_the_run_has_come()
    {
        var landings = 0;
        character.Jump(() => landings++);
        // A second jump is refused while the first is in the air.
        Assert.False(character.Jump(null));
        StepUntil(0.1, static () => false, most: 1);
        Assert.Equal(0.43f, character.Position.y, 0.001f);

        Assert.Equal(9, StepUntil(0.1, () => landings > 0));
        Assert.Equal(0, character.Position.y);

        // Only the end of the jump lets it stand, and jump again.
        character.StopMove();
        // Landing and stopping leave the state at esMove; JumpOver is what brings it to esIdle.
        Assert.Equal((int)EStateId.esMove, character.m_BehaviourSM.CurrentState.ID);
        Assert.True(character.JumpOver());
        Assert.Equal((int)EStateId.esIdle, character.m_BehaviourSM.CurrentState.ID);
        Assert.True(character.Jump(null));
    }

    /// <summary>
    /// After each order stands what came of it: "&gt;" and the new state without its "es", "+" for
    /// an order taken without a change of state, "-" for one refused.
    /// </summary>
    public static TheoryData<EStateId, string> Answers => new()
    {
        { EStateId.esIdle, "run>Move stop- jump>Move sit>Sit stand- fight>Fight peace- work+ rest- " },
        { EStateId.esFight, "run>Move stop- jump- sit- stand- fight- peace>Idle work- rest- " },
        { EStateId.esDead, "run- stop- jump- sit- stand- fight- peace- work- rest- " },
        { EStateId.esSit, "run>Move stop- jump>Move sit- stand>Idle fight- peace- work- rest- " },
        { EStateId.esMove, "run+ stop>Idle jump+ sit- stand- fight>Fight peace- work- rest- " },
    };

    [Theory]
    [MemberData(nameof(Answers))]
    public void What_it_does_decides_what_it_can_be_told(EStateId state, string answers)
    {
        var orders = new (string Name, Func<Character, bool> Give)[]
        {
            ("run", static one => one.SegmentMoveTo(Vector3.One, 1, null, EAnimName.Run)),
            ("stop", static one => one.StopMove()),
            ("jump", static one => one.Jump(null)),
            ("sit", static one => one.m_BehaviourSM.OnEvent((int)EStateEvent.esSit, [])),
            ("stand", static one => one.m_BehaviourSM.OnEvent((int)EStateEvent.esCancelSit, [])),
            ("fight", static one => one.StartFight()),
            ("peace", static one => one.QuitFight()),
            ("work", static one => one.StartProduct(EAnimName.Cast)),
            ("rest", static one => one.QuitProduct()),
        };
        var told = "";
        foreach (var (name, give) in orders)
        {
            // Each order gets a character of its own, so that no order sees the state the one
            // before it left. Entering esMove needs a move type as argument.
            var one = new Character(2);
            one.m_BehaviourSM.TranslateToState((int)state, state == EStateId.esMove ? [EMoveType.eMoveType_Stand] : []);
            var isTaken = give(one);
            var next = (EStateId)one.m_BehaviourSM.CurrentState.ID;
            told += name + (next != state ? ">" + next.ToString()[2..] : isTaken ? "+" : "-") + " ";
        }
        Assert.Equal(answers, told);
    }

    /// <summary>Answers the number of steps taken.</summary>
    private int StepUntil(double seconds, Func<bool> isDone, int most = 100)
    {
        // The condition is asked before each step, so a condition that holds at once gives 0, and
        // one that never holds gives the value of most.
        var steps = 0;
        while (steps < most && !isDone())
        {
            Clock.SkipVirtual(seconds);
            character.Breathe();
            character.LastBreatheTime = Clock.Now;
            steps++;
        }
        return steps;
    }
}
