/*
 * Queues calls of many shapes and checks their order, the reuse of the holders that carry them,
 * and queuing from several threads. QueueAction puts a delegate and its arguments into a holder,
 * and HandleActions runs up to the given number of them. A holder goes back to a pool for its
 * shape after a call that succeeded. Two further tests cover the store keyed by type and the
 * generated source of the shapes.
 */
using Tools.Actions;

namespace Game.Tests;

public sealed class ActionQueueTests : IDisposable
{
    private readonly List<string> ran = [];
    private readonly DelayActionProcessor queue = new();

    public ActionQueueTests()
    {
        // A failing call is reported to the engine's log. The switch is static, so Dispose must
        // turn it back on for the tests that follow.
        EngineLog.PrintsToConsole = false;
    }

    public void Dispose() => EngineLog.PrintsToConsole = true;

    private void Add(string text) => ran.Add(text);

    /// <summary>
    /// Each pool reports one line; only the part from "buffered" on is kept, so the checks don't
    /// depend on how a pool names its type.
    /// </summary>
    private string Pools()
    {
        var lines = new List<string>();
        queue.DebugPoolCount(line => lines.Add(line[line.IndexOf("buffered")..]));
        return string.Join(", ", lines);
    }

    [Fact]
    public void Calls_of_all_shapes_run_in_order_and_a_failing_one_uses_its_turn()
    {
        queue.QueueAction(() => ran.Add("plain"));
        queue.QueueAction<int, string>((number, text) => ran.Add(number + text), 5, "x");
        queue.QueueAction<string>(_ => throw new InvalidOperationException(), "fails");
        queue.QueueAction<int, bool>(number => { ran.Add("function " + number); return true; }, 7);
        queue.QueueActionWithDelegation(string (int a, string b) => { ran.Add($"dynamic {a}{b}"); return b; }, [1, "y"]);
        // The inner call joins the end of the queue, behind the one with sixteen arguments that
        // was queued before this one ran.
        queue.QueueAction<string>(text => queue.QueueAction(Add, text), "queued while running");
        queue.QueueAction(
            (a, b, c, d, e, f, g, h, i, j, k, l, m, n, o, p) => ran.Add($"{a}{b}{c}{d}{e}{f}{g}{h}{i}{j}{k}{l}{m}{n}{o}{p}"),
            1, 2, 3, 4, 5, 6, 7, 8, 9, 0, 'a', 'b', 'c', 'd', 'e', "f");

        queue.HandleActions(-1);
        // The negative count before this ran nothing. These three turns go to "plain", "5x" and
        // the failing call, which leaves no text but still costs its turn.
        queue.HandleActions(3);
        Assert.Equal(["plain", "5x"], ran);
        // The limit is above what is left, so the call queued during this run is still handled in
        // it.
        queue.HandleActions(100);

        Assert.Equal(["plain", "5x", "function 7", "dynamic 1y", "1234567890abcdef", "queued while running"], ran);
        Assert.Null(queue.DequeueAction());
    }

    [Fact]
    public void Holders_return_to_the_pool_of_their_shape_unless_the_call_failed()
    {
        queue.QueueAction(Add, "once");
        queue.HandleActions(1);
        Assert.Equal("buffered 1 objects", Pools());

        // This takes the one pooled holder, so the count falls to 0 at once, and it stays there
        // because a failed call does not give its holder back.
        queue.QueueAction<string>(_ => throw new InvalidOperationException(), "fails");
        Assert.Equal("buffered 0 objects", Pools());
        queue.HandleActions(1);
        Assert.Equal("buffered 0 objects", Pools());

        // Another argument type means another pool, hence the second entry. Its call is still
        // waiting when Reset drops both the pools and the queue.
        queue.QueueAction<int>(_ => { }, 1);
        Assert.Equal("buffered 0 objects, buffered 0 objects", Pools());
        queue.Reset();
        Assert.Equal(("", 0), (Pools(), queue.CurActionNum));
    }

    [Fact]
    public void Steady_queuing_allocates_nothing()
    {
        var sum = 0;
        MyAction<int, int> add = (a, b) => sum += a * b;
        // The first round creates the holders and grows the queue. Only after it can the measured
        // rounds live on what is pooled.
        QueueSome();
        Assert.Equal(0, Allocations.Of(() => QueueSome()));
        // A round adds 100 times 1 * 2, which is 200, and the unmeasured first one counts as well.
        Assert.Equal(200 * (1 + Allocations.Rounds), sum);

        void QueueSome()
        {
            for (var i = 0; i < 100; i++)
                queue.QueueAction(add, 1, 2);
            queue.HandleActions(100);
        }
    }

    [Fact]
    public void Many_threads_may_queue_while_others_run_the_calls()
    {
        var shared = new AsyncActionProcessor();
        var sum = 0;
        Parallel.For(0, 8, thread =>
        {
            for (var i = 1; i <= 1000; i++)
            {
                // Several threads may run calls at the same moment, so the sum needs an atomic
                // add.
                shared.QueueAction(number => Interlocked.Add(ref sum, number), i);
                // Even threads pass 0 and only queue, odd ones also run one call each time. What
                // they leave is run after the loop, and each thread adds 1 to 1000, which is
                // 500500.
                shared.HandleActions(thread % 2);
            }
        });
        shared.HandleActions(int.MaxValue);
        Assert.Equal(8 * 500500, sum);
    }

    [Fact]
    public void A_store_holds_one_object_for_each_type()
    {
        var store = new TypedDataCollection();
        store.AddData<object>("first");
        // The key is the type argument, not the type of the value, so this string is stored apart
        // from the one under string. A null does not overwrite it.
        store.AddData<object>(null);
        store.AddData("text");
        Assert.Equal(("first", "text"), (store.GetData<object>(), store.GetData<string>()));
        // The value passed need not match: the entry of that type goes anyway.
        store.RemoveData<object>("another");
        Assert.Null(store.GetData<object>());
        store.GetOrNewData<List<int>>(out var made);
        store.GetOrNewData<List<int>>(out var again);
        Assert.Same(made, again);
    }

    [Fact]
    public void The_written_shapes_are_current()
    {
        // Compares the files on disk with what the generator gives now, so a change to the
        // generator fails here until it is run again.
        foreach (var (name, text) in ActionShapes.Files())
            Assert.True(File.ReadAllText(Path.Combine(ActionShapes.Folder, name)) == text, name + " is old: run tools/Actions");
    }
}
