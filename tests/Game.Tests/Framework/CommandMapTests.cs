/*
 * Maps commands to signals and checks when they run, with which arguments, and when a mapping
 * ends. Map ties a command type to a signal, and a dispatch hands the signal's values to GetHandle
 * as an array. The commands are made by the map from their type alone, so they report through the
 * static list Ran and take their input from a static field.
 */
namespace Game.Tests;

public class CommandMapTests
{
    private static readonly List<string> Ran = [];

    private readonly QVFacade facade = new();
    private readonly Signal<int, bool> signal = new();

    public CommandMapTests()
    {
        // The list outlives each test's own instance and must be emptied before the next one.
        Ran.Clear();
    }

    private class First : Command
    {
        public override void GetHandle(object?[] args) => Ran.Add($"{GetType().Name} {string.Join(' ', args)}");
    }

    private sealed class Second : First;

    private sealed class MapsItselfAgain : Command
    {
        public static Signal<int, bool> Target = new();

        public override void GetHandle(object?[] args)
        {
            Ran.Add("mapping");
            // Runs while its own signal is still being dispatched, which is when the old mapping
            // is about to end.
            commandMap.Map<First>(Target, once: true);
        }
    }

    [Fact]
    public void A_command_gets_the_dispatched_values_after_every_typed_listener()
    {
        facade.commandMap.Map<First>(signal);
        // Added after the command was mapped, and yet it is heard first.
        signal.AddListener((int _, bool _) => Ran.Add("listener"));

        signal.Dispatch(5, true);

        Assert.Equal(["listener", "First 5 True"], Ran);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Mapping_again_silences_the_earlier_command(bool firstOnce, bool secondOnce)
    {
        facade.commandMap.Map<First>(signal, firstOnce);
        facade.commandMap.Map<Second>(signal, secondOnce);

        signal.Dispatch(1, true);
        signal.Dispatch(2, true);

        // Only the second mapping's flag counts: as a once command it hears the first dispatch and
        // leaves no mapping, otherwise it hears both and stays.
        Assert.Equal(secondOnce ? ["Second 1 True"] : ["Second 1 True", "Second 2 True"], Ran);
        Assert.Equal(secondOnce ? 0 : 1, facade.commandMap.Count);
    }

    [Fact]
    public void A_once_command_that_maps_its_own_signal_keeps_the_new_mapping()
    {
        MapsItselfAgain.Target = signal;
        facade.commandMap.Map<MapsItselfAgain>(signal, once: true);

        signal.Dispatch(1, true);
        signal.Dispatch(2, true);
        signal.Dispatch(3, true);

        // The first dispatch maps First, the second runs it and uses it up, the third finds
        // nothing. Ending the old mapping must therefore not remove the new one on the same
        // signal.
        Assert.Equal(["mapping", "First 2 True"], Ran);
    }

    [Fact]
    public void Signals_that_share_a_command_are_unmapped_one_by_one()
    {
        var other = new Signal();
        MapsItselfAgain.Target = signal;
        facade.commandMap.Maps<MapsItselfAgain>([signal, other], once: true, priority: 0);

        signal.Dispatch(1, true);
        // The mapping of this signal must still be there although the shared command has already
        // been used up on the other one.
        other.Dispatch();
        // Neither null nor a signal whose once mapping has already ended may throw.
        facade.commandMap.Unmap(null);
        facade.commandMap.Unmap(other);

        Assert.Equal(["mapping", "mapping"], Ran);
    }
}
