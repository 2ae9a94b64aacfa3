/*
 * Checks the order of calls and signals when a state machine switches. Noting states write each
 * call with their ID to steps, and the signal listeners write to the same list, so the test sees
 * how the two interleave.
 */
namespace Game.Tests;

public sealed class StateMachineTests : IDisposable
{
    private readonly List<string> steps = [];

    public StateMachineTests()
    {
        Host.StartHeadless(secondsPerFrame: 0.25);
        EngineLog.PrintsToConsole = false;
    }

    public void Dispose() => EngineLog.PrintsToConsole = true;

    private sealed class Noting(int id, StateMachineTests owner) : QVState<StateMachineTests>(id, owner)
    {
        public override void Enter(object?[] args) => Note("enter " + string.Join(' ', args));

        public override void Breathe(float deltaTime) => Note("breathe " + deltaTime);

        public override void Exit() => Note("exit");

        private void Note(string step) => m_Owner.steps.Add($"{ID} {step}".Trim());
    }

    [Fact]
    public void A_switch_leaves_tells_enters_and_tells_again()
    {
        // The first state is entered right here, before a listener exists, so no "entered 1"
        // appears. Reverting without a previous state does nothing.
        var machine = new QVStateMachince(new Noting(1, this));
        machine.RevertToPreState();
        machine.RegState(new Noting(2, this));
        // The ID 2 is taken: the Noting state stays in use.
        machine.RegState(new QVStateBase(2));
        machine.ExitSignal.AddListener(state => steps.Add("left " + state.ID));
        machine.EnterSignal.AddListener(state => steps.Add("entered " + state.ID));

        machine.TranslateToState(2, ["a", 5]);
        // An unknown ID leaves the current state alone, without an exit.
        machine.TranslateToState(3, []);
        Host.Step();
        machine.Breathe();
        // Switching to the current state leaves and enters it again. It thereby becomes its own
        // predecessor, so the revert below goes to 2, not 1.
        machine.TranslateToState(2, []);
        machine.RevertToPreState();

        Assert.Equal(
            ["1 enter", "1 exit", "left 1", "2 enter a 5", "entered 2", "2 breathe 0.25",
                "2 exit", "left 2", "2 enter", "entered 2", "2 exit", "left 2", "2 enter", "entered 2"], steps);
        Assert.False(machine.OnEvent(1, []));
    }
}
