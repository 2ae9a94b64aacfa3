/*
 * Checks the order, isolation and lifetime of signal listeners. A typed dispatch goes through
 * typed listeners, then untyped ones, which get the values as an object array; in both groups the
 * once listeners follow the regular ones. Most tests write to heard and compare the full list, so
 * order and number of calls count. SignalSet hands out shared signals by name.
 */
namespace Game.Tests;

public class SignalTests
{
    private readonly List<string> heard = [];

    [Fact]
    public void A_dispatch_runs_typed_then_untyped_listeners_each_with_its_once_list_last()
    {
        // The listeners are added in the reverse of the order expected, so the result can't come
        // from the order of adding. Lambda parameter types are written out where two overloads
        // would take two parameters.
        var signal = new Signal<int, bool>();
        signal.AddOnce((BaseSignal _, object?[] _) => heard.Add("untyped once"));
        signal.AddListener((BaseSignal _, object?[] args) => heard.Add($"untyped {args[0]} {args[1]}"));
        signal.AddOnce((number, flag) => heard.Add("once"));
        signal.AddListener((number, flag) => heard.Add($"typed {number} {flag}"));

        signal.Dispatch(5, true);
        signal.Dispatch(6, false);

        Assert.Equal(
            ["typed 5 True", "once", "untyped 5 True", "untyped once", "typed 6 False", "untyped 6 False"], heard);
    }

    [Fact]
    public void Whoever_throws_keeps_nobody_behind_him_from_hearing()
    {
        var signal = new Signal<int>();
        signal.AddListener((int _) => Fail("typed"));
        signal.AddOnce((int _) => Fail("once"));
        signal.AddListener((_, _) => Fail("untyped"));
        signal.AddOnce((_, _) => Fail("untyped once"));
        signal.AddOnce((_, _) => heard.Add("last"));

        signal.Dispatch(5);

        Assert.Equal(["typed", "once", "untyped", "untyped once", "last"], heard);

        // Notes the name before throwing, so that the list shows who was reached.
        void Fail(string name)
        {
            heard.Add(name);
            throw new InvalidOperationException(name);
        }
    }

    [Fact]
    public void An_untyped_dispatch_leaves_the_typed_listeners_out()
    {
        var signal = new Signal<int>();
        signal.AddListener((int number) => heard.Add("typed"));
        // Called through BaseSignal, Dispatch takes the argument array itself and reaches the
        // untyped listeners alone.
        signal.AddListener((_, args) => heard.Add("untyped"));

        ((BaseSignal)signal).Dispatch([1]);

        Assert.Equal(["untyped"], heard);
    }

    [Fact]
    public void The_typed_dispatch_wins_for_a_signal_of_one_object_array()
    {
        var signal = new Signal<object[]>();
        signal.AddListener((object[] values) => heard.Add("typed " + values.Length));
        signal.AddListener((_, args) => heard.Add("untyped " + args.Length));

        // The array is the signal's single value, not its argument list: the typed listener sees
        // two elements, the untyped one a single argument holding the array.
        signal.Dispatch([1, 2]);

        Assert.Equal(["typed 2", "untyped 1"], heard);
    }

    [Fact]
    public void Listeners_come_once_and_only_regular_ones_can_be_removed()
    {
        var signal = new Signal();
        signal.AddListener(Listen);
        signal.AddListener(Listen);
        // The second AddListener is ignored and RemoveListener takes the regular entry out. The
        // once entry stays, and gives the single "heard".
        signal.AddOnce(Listen);
        signal.RemoveListener(Listen);

        signal.Dispatch();

        Assert.Equal(["heard"], heard);
        void Listen() => heard.Add("heard");
    }

    [Fact]
    public void Listeners_may_change_the_list_and_dispatch_again_while_they_run()
    {
        var signal = new Signal<int>();
        signal.AddListener(First);
        signal.AddListener((int depth) => heard.Add("second " + depth));
        // The outer dispatch keeps to the listeners it started with: after "first 1" comes "second
        // 1", and the one just added is not heard at depth 1. This once listener then dispatches
        // 2, which reaches "second" and "added". It is taken off before it runs, or it would call
        // itself without end.
        signal.AddOnce((int depth) => signal.Dispatch(depth + 1));

        signal.Dispatch(1);

        Assert.Equal(["first 1", "second 1", "second 2", "added 2"], heard);

        void First(int depth)
        {
            heard.Add("first " + depth);
            signal.RemoveListener(First);
            signal.AddListener((int inner) => heard.Add("added " + inner));
        }
    }

    [Fact]
    public void A_dispatch_to_typed_listeners_allocates_nothing()
    {
        var sum = 0;
        var set = new SignalSet();
        set.getSignal<int, float>("Moved").AddListener((x, _) => sum += x);
        // Creates the signal and dispatches once before measuring. That call is the 1 in the
        // expected sum.
        set.getSignal<int, float>("Moved").Dispatch(1, 2);

        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 1000; i++)
                set.getSignal<int, float>("Moved").Dispatch(1, 2);
        }));
        Assert.Equal(1 + 1000 * Allocations.Rounds, sum);
    }

    [Fact]
    public void The_first_request_for_a_name_fixes_its_shape()
    {
        var set = new SignalSet();
        var hide = set.getSignal<uint>("Hide");
        hide.AddListener((uint id) => heard.Add("hide " + id));

        // Asking for the same name with other type arguments gives null, not a second signal.
        // Another SignalSet has its own "Hide".
        Assert.Null(set.getSignal("Hide"));
        Assert.Same(hide, set.getSignal<uint>(string.Concat("Hi", "de")));
        Assert.NotSame(hide, new SignalSet().getSignal<uint>("Hide"));
        set.getSignal<uint>("Hide").Dispatch(7);
        Assert.Equal(["hide 7"], heard);
    }
}
