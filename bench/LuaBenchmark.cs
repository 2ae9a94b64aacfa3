/*
 * Times six script snippets and two ways of calling a script function from C#, in the client's own
 * Lua state, in NLua and in MoonSharp. For each of them a method sets up the same target object
 * and library and hands Measure three delegates: run a text, call a function already held, and
 * call one looked up by name. Measure returns one time for each snippet and then the two calls,
 * and Run prints the three results side by side, matched by index.
 */
using System.Diagnostics;
using MoonSharp.Interpreter;
using NLua;

namespace Bench;

/// <summary>
/// Times the crossings between scripts and the client, beside the two script bindings that a C# project would
/// otherwise take. Every row runs the same script text in all three.
/// </summary>
public sealed class LuaBenchmark : IBenchmark
{
    /// <summary>
    /// Counts the passes of the loops in Lua and in C# alike; Best divides by it, so both give
    /// nanoseconds for one pass.
    /// </summary>
    private const int Rounds = 300_000;
    private const string Library = "Game = { Tick = function(a, b) return a + b end }";

    private static readonly (string Title, string Body)[] rows =
    [
        ("method call (2 numbers)", "target:Add(i, 2)"),
        ("field write", "target.health = i"),
        ("property read", "local speed = target.Speed"),
        ("known object returned", "local friend = target.Friend"),
        ("text returned", "local name = target:Name()"),
        ("the script's own work", "local t = { i, i + 1 } ; add(t[1], t[2])"),
    ];

    public string Name => "lua";

    public void Run()
    {
        // The rival comes first: our interpreter shares its symbols with native modules, and its library would pick them up.
        var rivals = new[] { MeasureNLua(), MeasureMoonSharp() };
        var client = MeasureClient();

        // The two titles added here must keep the order of the last two entries in Measure.
        var titles = rows.Select(row => row.Title).Append("function held by C#").Append("function called by dotted name").ToArray();
        Console.WriteLine($"{"ns each",-34}{"client",10}{"NLua",10}{"MoonSharp",12}");
        for (var i = 0; i < titles.Length; i++)
            Console.WriteLine($"{titles[i],-34}{client[i],10:F0}{rivals[0][i],10:F0}{rivals[1][i],12:F0}");
    }

    private static double[] MeasureClient()
    {
        // The instruction limit is raised as far as it goes, so that it can't cut the long loops
        // short.
        using var lua = new LuaState(new LuaStateOptions { OpenAssemblies = [typeof(LuaBenchmark).Assembly], InstructionLimit = long.MaxValue });
        lua.SetGlobal("target", Target.Create());
        lua.Run(Library);
        var tick = lua.FindFunction("Game.Tick")!;
        object?[] arguments = [1.0, 2.0];
        // The array for Call is made once beforehand, so that building it isn't timed.
        var times = Measure(text => lua.Run(text), () => tick.Run(1.0, 2.0), () => lua.Call("Game.Tick", arguments));

        var before = GC.GetAllocatedBytesForCurrentThread();
        foreach (var (title, body) in rows)
        {
            // The row that returns text is left out, and the held function below takes its place,
            // so the count stays 6 * 300,000 = 1,800,000.
            if (title != "text returned")
                lua.Run(Loop(body));
        }

        Repeat(() => tick.Run(1.0, 2.0));
        Console.WriteLine($"{Rounds * rows.Length} crossings without text allocate {GC.GetAllocatedBytesForCurrentThread() - before} managed bytes");
        return times;
    }

    private static double[] MeasureNLua()
    {
        using var lua = new Lua();
        lua["target"] = Target.Create();
        lua.DoString(Library);
        var tick = (NLua.LuaFunction)lua["Game.Tick"];
        return Measure(text => lua.DoString(text), () => tick.Call(1.0, 2.0), () => ((NLua.LuaFunction)lua["Game.Tick"]).Call(1.0, 2.0));
    }

    private static double[] MeasureMoonSharp()
    {
        // MoonSharp takes a C# object only if its type is registered, so this must come before
        // target is set.
        UserData.RegisterType<Target>();
        var lua = new Script();
        lua.Globals["target"] = Target.Create();
        lua.DoString(Library);
        var tick = lua.Globals.Get("Game").Table.Get("Tick");
        return Measure(text => lua.DoString(text), () => lua.Call(tick, 1.0, 2.0), () => lua.Call(lua.Globals.Get("Game").Table.Get("Tick"), 1.0, 2.0));
    }

    private static double[] Measure(Action<string> run, Action callHeld, Action callNamed) =>
    [
        .. rows.Select(row => Best(() => run(Loop(row.Body)))),
        Best(() => Repeat(callHeld)),
        Best(() => Repeat(callNamed)),
    ];

    /// <summary>
    /// The snippets can use i and add. The cost of the loop itself is part of each row, in all
    /// three alike.
    /// </summary>
    private static string Loop(string body) =>
        $"local add = function(a, b) return a + b end; for i = 1, {Rounds} do {body} end";

    private static void Repeat(Action action)
    {
        for (var i = 0; i < Rounds; i++)
            action();
    }

    /// <summary>
    /// The best of five attempts, so early ones serve as warm-up. Compiling the text counts as
    /// well, but spread over the passes: 3 ms would add 10 ns to each.
    /// </summary>
    private static double Best(Action run)
    {
        var best = double.MaxValue;
        for (var attempt = 0; attempt < 5; attempt++)
        {
            var start = Stopwatch.GetTimestamp();
            run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalNanoseconds / Rounds);
        }

        return best;
    }

    /// <summary>An object as scripts meet them.</summary>
    public sealed class Target
    {
        public double health;
        public double Speed { get; set; } = 2;
        public Target? Friend { get; set; }

        public static Target Create()
        {
            var target = new Target();
            // The target is its own friend, so reading Friend gives back an object the script
            // already knows.
            target.Friend = target;
            return target;
        }

        public double Add(double a, double b) => a + b;
        public string Name() => "wolf";
    }
}
