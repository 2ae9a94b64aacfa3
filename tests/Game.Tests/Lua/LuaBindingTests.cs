/*
 * Pins down the bridge between Lua scripts and the client: conversion of values, choice of
 * overloads, errors, limits, the closed parts of the machine, and lifetimes under two garbage
 * collectors. A fresh LuaState is built for each test with Creature and Season bound and a
 * creature as the global wolf. Most tests run a script or pass an expression to Evaluate and
 * compare the joined results. The lists modules, printed and reported are shared with the state's
 * callbacks, so a test can fill or inspect them at any time before Dispose.
 */
using System.Collections.Generic;
using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>What crosses between scripts and the client, and what must never cross.</summary>
public sealed class LuaBindingTests : IDisposable
{
    /// <summary>
    /// Based on byte and with a gap before Autumn, so a script that got the position instead of the
    /// value would see 1, not 9.
    /// </summary>
    public enum Season : byte { Spring, Autumn = 9 }

    public class Creature(string name)
    {
        public const int Legs = 4;
        public static int Born;
        public int level = 3;

        public string Name { get; set; } = name;
        public Season Season { get; set; }
        public Creature? Friend { get; set; }
        /// <summary>
        /// A type from outside the opened assembly whose Id scripts may still read, in contrast to
        /// the process that Runtime returns.
        /// </summary>
        public TimeZoneInfo Home => TimeZoneInfo.Utc;
        public byte[] Marks { get; } = [7, 8];
        public List<string> Skills { get; } = ["bite"];
        public event Action<int>? Hurt;
        public Func<int, int>? Judge;

        public void Hit(int damage) => Hurt?.Invoke(damage);
        /// <summary>
        /// The script value's own type picks the form: 3 takes int and '3' takes string, with no
        /// conversion between them. A table fits no form of one argument and gives an error that
        /// lists what was passed.
        /// </summary>
        public string Take(int amount) => $"int {amount}";
        public string Take(string item) => $"text {item}";
        public string Take(byte[] bytes) => $"bytes {bytes.Length}";
        public string Take(int amount, string item) => $"{amount} {item}";
        /// <summary>
        /// A nil among the extra arguments counts: 1, nil, 'x' arrives as three values.
        /// </summary>
        public string Say(string text, params object?[] rest) => $"{text}:{rest.Length}";
        /// <summary>
        /// The D2 format works on integers only, so 5 must arrive as an integer while 2.5 stays a
        /// double. 3000000000 exceeds an int and must not be cut.
        /// </summary>
        public string Mix(string format, object?[] values) => string.Format(format, values);
        /// <summary>
        /// A script function would fit any of the three delegates. The form whose delegate takes
        /// the most parameters is chosen, hence "new and old".
        /// </summary>
        public string Listen(int key, Action heard) => "nothing";
        public string Listen(int key, Action<int> heard) => "new";
        public string Listen(int key, Action<int, int> heard) => "new and old";
        public int Grow(int by = 5) => level += by;
        /// <summary>
        /// Out and ref values come back as further results, and the script doesn't pass the out
        /// parameter. Split(6, 10) sets half to 3 and total to 16, and returns true because 3 * 2
        /// is 6 and 16 is above 0.
        /// </summary>
        public bool Split(int value, out int half, ref int total) => (half = value / 2) * 2 == value && (total += value) > 0;
        public ulong Echo(ulong id) => id;
        /// <summary>
        /// Numbers too large for the type wrap around: 259 - 256 = 3.
        /// </summary>
        public byte Narrow(byte value) => value;
        /// <summary>
        /// The script passes the bound class as an argument, and it becomes the type parameter.
        /// </summary>
        public T? As<T>() where T : class => this as T;
        public void Fail() => throw new InvalidOperationException("too tired");
        public object Runtime() => System.Diagnostics.Process.GetCurrentProcess();
    }

    private readonly Dictionary<string, string> modules = [];
    private readonly List<string> printed = [];
    private readonly List<string> reported = [];
    private readonly LuaState lua;

    public LuaBindingTests()
    {
        // Modules are looked up when a script requires them, so tests may add some after this
        // point, and null means there is no such module. The instruction limit is what ends
        // endless loops, and the memory limit of 64 << 20 = 67108864 is what ends scripts that
        // only grow.
        lua = new LuaState(new LuaStateOptions
        {
            OpenAssemblies = [typeof(LuaBindingTests).Assembly],
            ReadModule = name => modules.TryGetValue(name, out var text) ? (System.Text.Encoding.UTF8.GetBytes(text), name) : null,
            Print = printed.Add,
            Report = fault => reported.Add(fault.Message),
            InstructionLimit = 5_000_000,
            MemoryLimit = 64 << 20,
        });
        lua.BindClass("Creature", typeof(Creature));
        lua.BindClass("Season", typeof(Season));
        lua.SetGlobal("wolf", new Creature("wolf"));
    }

    public void Dispose() => lua.Dispose();

    /// <summary>
    /// Joins all results with a bar, so one expression list can check several values. Nil is
    /// written out, which keeps it apart from no result at all, and numbers use the round-trip
    /// format so that no digits are lost.
    /// </summary>
    private string Evaluate(string expression) => string.Join("|", lua.Run($"return {expression}").Select(value => value switch
    {
        null => "nil",
        double number => number.ToString("R"),
        bool truth => truth ? "true" : "false",
        _ => value.ToString(),
    }));

    /// <summary>
    /// Lists and arrays of the client keep their zero-based index in scripts, so Marks[1] is the
    /// second value, 8. Adding 1 to 9007199254740992, which is 2 to the power 53, gives the same
    /// number back because script arithmetic is done in doubles.
    /// </summary>
    [Theory]
    [InlineData("wolf.Name", "wolf")]
    [InlineData("wolf.level + Creature.Legs", "7")]
    [InlineData("wolf.Friend", "nil")]
    [InlineData("wolf.Home.Id", "UTC")]
    [InlineData("wolf:Take(3)", "int 3")]
    [InlineData("wolf:Take('3')", "text 3")]
    [InlineData("wolf:Take(3, 'eggs')", "3 eggs")]
    [InlineData("wolf:Take(wolf.Marks)", "bytes 2")]
    [InlineData("wolf:Say('hi'), wolf:Say('hi', 1, nil, 'x')", "hi:0|hi:3")]
    [InlineData("wolf:Mix('{0:D2} {1} {2}', {5, 2.5, 3000000000})", "05 2.5 3000000000")]
    [InlineData("wolf:Listen(5, print)", "new and old")]
    [InlineData("wolf:Grow(), wolf:Grow(1)", "8|9")]
    [InlineData("wolf:Split(6, 10)", "true|3|16")]
    [InlineData("wolf:Narrow(259)", "3")]
    [InlineData("wolf.Season, Season.Autumn:ToInt(), Season.Autumn == Season.Autumn", "Spring|9|true")]
    [InlineData("wolf.Marks[1], #wolf.Marks, wolf.Skills[0]", "8|2|bite")]
    [InlineData("Creature('owl').Name, Creature.New('elk').Name", "owl|elk")]
    [InlineData("wolf:As(Creature) == wolf", "true")]
    [InlineData("wolf:Echo(9007199254740992) + 1", "9007199254740992")]
    [InlineData("wolf:GetType().Name", "Creature")]
    [InlineData("cjson.encode({1, 2}), bit.band(6, 3), lpeg.match(lpeg.P'ab', 'ab')", "[1,2]|2|3")]
    public void Scripts_use_public_members(string expression, string expected) => Assert.Equal(expected, Evaluate(expression));

    [Fact]
    public void Numbers_beyond_a_double_come_back_exactly()
    {
        // Needs all 64 bits, so passing through a double would change its last digits.
        const ulong id = 0xFEDCBA9876543211;
        lua.SetGlobal("id", id);
        Assert.Equal(id, lua.Run("return wolf:Echo(id)")[0]);
        Assert.Equal("true|true|18364758544493064721", Evaluate("wolf:Echo(id) == id, id <= id, tostring(id)"));
        // Two crossings of the same number must give equal table keys, or a lookup by id would
        // find nothing.
        Assert.Equal("yes", Evaluate("({[id] = 'yes'})[wolf:Echo(id)]"));
    }

    [Fact]
    public void Fields_and_properties_take_values_of_their_own_type()
    {
        // A fraction is cut off for an int field, not rounded, so 12.9 becomes 12. Nil becomes
        // null for a reference type.
        lua.Run("wolf.level = 12.9; wolf.Season = Season.Autumn; wolf.Friend = Creature('owl'); Creature.Born = 4; wolf.Name = nil");
        var wolf = (Creature)lua.GetGlobal("wolf")!;
        Assert.Equal((12, Season.Autumn, "owl", 4, null), (wolf.level, wolf.Season, wolf.Friend!.Name, Creature.Born, wolf.Name));
    }

    [Fact]
    public void A_function_stays_the_same_listener_until_it_is_removed()
    {
        // Only 2 and 3 are added up. The forced collection shows that the event keeps its listener
        // alive, and the hit of 100 that remove_Hurt finds the very delegate that add_Hurt
        // attached.
        lua.Run("total = 0; function hurt(by) total = total + by end; wolf:add_Hurt(hurt); wolf:Hit(2)");
        GC.Collect();
        lua.Run("wolf:Hit(3); wolf:remove_Hurt(hurt); wolf:Hit(100)");
        Assert.Equal(5.0, lua.GetGlobal("total"));
    }

    /// <summary>
    /// Errors raised straight from a script line start with chunk and line. Those thrown inside a
    /// metamethod, a coroutine or a sort callback are only required to keep their message.
    /// </summary>
    [Theory]
    [InlineData("\n\nnothing.x = 1", "t.lua:3: attempt to index global 'nothing'")]
    [InlineData("\nwolf:Fail()", "t.lua:2: InvalidOperationException: too tired")]
    [InlineData("wolf.Fail()", "t.lua:1: Creature.Fail: called on nothing instead of a Creature")]
    [InlineData("wolf:Grow({})", "t.lua:1: Creature.Grow: number expected, got table")]
    [InlineData("wolf:Take({}, {})", "t.lua:1: Creature.Take: no form takes (Creature, table, table)")]
    [InlineData("return wolf.nme", "t.lua:1: Creature has no readable member 'nme'")]
    [InlineData("wolf.Friend = 5", "t.lua:1: Creature.Friend: Creature expected, got number")]
    [InlineData("\nwolf.Marks[9] = 5", "t.lua:2: IndexOutOfRange")]
    [InlineData("wolf.Marks = 3", "t.lua:1: Creature has no writable member 'Marks'")]
    [InlineData("error()", "Unknown Lua Error")]
    [InlineData("pb.encode({})", "t.lua:1: pb.encode: this client has no protocol-buffer module")]
    [InlineData("x = = 1", "t.lua:1: unexpected symbol near '='")]
    [InlineData("local t = setmetatable({}, {__index = function() wolf:Fail() end}); return t.x", "too tired")]
    [InlineData("coroutine.wrap(function() wolf:Fail() end)()", "too tired")]
    [InlineData("table.sort({1, 2, 3}, function() wolf:Fail() end)", "too tired")]
    [InlineData("local function f() return f() + 1 end f()", "stack overflow")]
    public void Errors_reach_the_caller_with_their_line(string script, string expected)
    {
        var error = Assert.Throws<LuaScriptException>(() => lua.Run(script, "t.lua"));
        Assert.Contains(expected, error.Message);
        // The interpreter must be usable after each failure, even after a stack overflow.
        Assert.Equal("2", Evaluate("1 + 1"));
    }

    [Theory]
    [InlineData("error('no idea')", "t.lua:1: no idea")]
    [InlineData("return {}", "number expected, got table")]
    [InlineData("coroutine.yield()", "attempt to yield across C-call boundary")]
    public void A_function_that_fails_where_the_client_calls_it_is_reported_and_answers_nothing(string body, string expected)
    {
        // The script function is stored as a client delegate, so its caller is managed code that
        // expects an int. Instead of throwing, a failure goes to the Report callback and the
        // caller gets the default, 0.
        lua.Run($"wolf.Judge = function(amount) {body} end", "t.lua");
        lua.SetFunction("judge", () => ((Creature)lua.GetGlobal("wolf")!).Judge!(3));
        // Calling from within a coroutine gives the yield case something to yield from. It still
        // fails, because the client's call lies in between.
        Assert.Equal("0", Evaluate("coroutine.wrap(function() return judge() end)()"));
        Assert.Contains(expected, Assert.Single(reported));
    }

    /// <summary>The error passes managed and script frames in turn, and each script level may catch it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(40)]
    public void Errors_cross_any_depth_of_mixed_calls(int levels)
    {
        // For two levels the chain is dig(2), down(2), dig(1), down(1), dig(0), down(0), where the
        // exception is thrown. It then passes back through alternating script and managed frames.
        lua.SetFunction("down", (int left) => left == 0 ? throw new FormatException("bottom") : lua.Call("dig", [left - 1])![0]);
        // Holding the result in a local avoids a tail call, which would drop the script frame the
        // error has to pass.
        lua.Run("function dig(left) local found = down(left) return found end");
        var error = Assert.Throws<LuaScriptException>(() => lua.Call("dig", [levels]));
        // The position is added once, at the innermost script line, however many levels the error
        // crosses.
        Assert.Equal("text:1: FormatException: bottom", error.Message);
        Assert.Equal("false", Evaluate($"(pcall(dig, {levels}))"));
    }

    [Fact]
    public void Endless_mutual_calls_end_in_an_error()
    {
        // Mixed recursion uses the native stack as well, where an overflow would end the process,
        // so it has to stop at a depth limit with an ordinary error.
        lua.SetFunction("down", () => { lua.Call("dig", []); });
        lua.Run("function dig() down() end");
        Assert.Contains("too deeply", Assert.Throws<LuaScriptException>(() => lua.Call("dig", [])).Message);
    }

    /// <summary>
    /// Catching must not help a script to go on: pcall and coroutines inside the loop don't swallow
    /// the stop.
    /// </summary>
    [Theory]
    [InlineData("\nwhile true do end", "t.lua:2: the script runs without end")]
    [InlineData("while true do pcall(function() while true do end end) end", "t.lua:1: the script runs without end")]
    [InlineData("while true do coroutine.wrap(function() pcall(wolf.Fail, wolf) end)() end", "the script runs without end")]
    [InlineData("local s = 'x' while true do s = s .. s end", "not enough memory")]
    [InlineData("local t = {} for i = 1, 1e9 do t[i] = {} end", "not enough memory")]
    public void Scripts_without_end_are_stopped(string script, string expected)
    {
        Assert.Contains(expected, Assert.Throws<LuaScriptException>(() => lua.Run(script, "t.lua")).Message);
        // Frees what the stopped script had allocated, so the next run starts below the memory
        // limit.
        lua.Collect();
        // A million rounds have to fit into one run, which shows that the budget used up before
        // isn't carried over. The sum is 1000000 * 1000001 / 2.
        Assert.Equal("500000500000", Evaluate("(function() local n = 0 for i = 1, 1e6 do n = n + i end return n end)()"));
    }

    [Fact]
    public void An_endless_loop_of_failing_calls_ends_before_the_player_gives_up()
    {
        Assert.Throws<LuaScriptException>(() => lua.Run("n = 0 while true do n = n + 1 pcall(wolf.Fail, wolf) end"));
        // A failing call costs few instructions but much time for its exception, so it must be
        // charged more. Ending within 10,000 rounds of a 5,000,000 budget means at least 500 per
        // round, and the lower bound of 100 leaves room for scripts that fail now and then.
        Assert.InRange((double)lua.Run("return n")[0]!, 100, 10_000);
    }

    /// <summary>
    /// Each expression must come out as nil. The "or nil" turns the false of a failed pcall into
    /// nil, and the brackets that the test adds drop the error message behind it. The Born case
    /// shows that statics are reached through the class and not through an object.
    /// </summary>
    [Theory]
    [InlineData("io")]
    [InlineData("os.execute")]
    [InlineData("os.remove")]
    [InlineData("package.loadlib")]
    [InlineData("package.cpath")]
    [InlineData("debug.getregistry")]
    [InlineData("debug.sethook")]
    [InlineData("jit")]
    [InlineData("newproxy")]
    [InlineData("string.dump")]
    [InlineData("pcall(require, 'ffi') or nil")]
    [InlineData("pcall(require, 'io') or nil")]
    [InlineData("pcall(require, 'string.buffer') or nil")]
    [InlineData("(loadstring('\\27LJ\\2'))")]
    [InlineData("(load(function() return nil end)) and load('\\27LJ\\2', 'x', 'b')")]
    [InlineData("loadfile('/etc/passwd')")]
    [InlineData("pcall(function() return wolf:Runtime().Id end) or nil")]
    [InlineData("pcall(function() return wolf:GetType().Assembly end) or nil")]
    [InlineData("pcall(function() return wolf:GetType():GetMethod('Fail') end) or nil")]
    [InlineData("pcall(function() return wolf.Born end) or nil")]
    [InlineData("pcall(function() getmetatable(wolf).__gc(wolf) end) or nil")]
    public void Scripts_cannot_reach_the_machine(string expression) => Assert.Equal("nil", Evaluate($"({expression})"));

    [Theory]
    [InlineData("Start.Init", true)]
    [InlineData("Start.Other", false)]
    [InlineData("Start.Inner.Deep", true)]
    [InlineData("Start.Init.Deep", false)]
    [InlineData("Start", false)]
    [InlineData("print", true)]
    [InlineData("Lazy.Thing", true)]
    [InlineData("Inherited.Init", false)]
    [InlineData("..dots", true)]
    [InlineData("", false)]
    public void Functions_are_found_by_dotted_name(string name, bool exists)
    {
        // A metatable on the globals is followed, so Lazy.Thing is found, but one on a nested
        // table isn't, so Inherited.Init is not. Looking inside a function, as in Start.Init.Deep,
        // answers false instead of raising an error. The name "..dots" is found as a global of
        // that exact name.
        lua.Run("""
            Start = { Init = function() return 5 end, Inner = { Deep = function() return 5 end } }
            Inherited = setmetatable({}, { __index = Start })
            setmetatable(_G, { __index = function(_, key) return key == 'Lazy' and { Thing = print } or nil end })
            _G['..dots'] = print
            """);
        Assert.Equal(exists, lua.HasFunction(name));
        // Null means that there was no such function. A function without results, such as print,
        // gives an empty array.
        Assert.Equal(exists, lua.Call(name, []) != null);
    }

    [Fact]
    public void Collected_handles_give_their_references_back_without_waiting_for_a_frame()
    {
        // The script table holds its values weakly, so only the client's handles keep the 3000
        // tables alive. Once those handles are finalized, lua.Collect must release them without
        // any frame step of the host.
        HoldTables(3000);
        for (var i = 0; i < 10; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            lua.Collect();
        }

        Assert.Equal(0.0, lua.Run("local n = 0 for _ in pairs(held) do n = n + 1 end return n")[0]);

        // Without inlining, no handle can linger in a stack slot of the calling method and keep
        // its table alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        void HoldTables(int count)
        {
            lua.Run("held = setmetatable({}, { __mode = 'v' })");
            for (var i = 0; i < count; i++)
                lua.Run($"held[{i}] = {{}} return held[{i}]");
        }
    }

    /// <summary>Both collectors run while thousands of objects come and go; a held object stays itself.</summary>
    [Fact]
    public void Objects_stay_themselves_under_both_collectors()
    {
        lua.SetFunction("collect", () => GC.Collect());
        // Of 20000 creatures, each hundredth is kept, 200 in all, and both collectors run four
        // times in between. A slot reused too early would show up as a wrong name or a Friend that
        // is no longer wolf.
        lua.Run("""
            local kept = {}
            for i = 1, 20000 do
              local creature = Creature('c' .. i)
              creature.Friend = wolf
              if i % 100 == 0 then kept[#kept + 1] = creature end
              if i % 5000 == 0 then collectgarbage() collect() end
            end
            for i, creature in ipairs(kept) do
              assert(creature.Name == 'c' .. i * 100 and creature.Friend == wolf)
            end
            """);
    }

    /// <summary>At some of these counts the results fill the script stack to its end.</summary>
    [Fact]
    public void Any_number_of_values_crosses()
    {
        lua.SetFunction("echo", (params object?[] values) => values.Length);
        lua.Run("items = {} for i = 1, 3000 do items[i] = 'item ' .. i end function some(n) return unpack(items, 1, n) end");
        // Tries each count up to 3000 because a fault at the stack's edge shows only at certain
        // sizes. Checking the last value is enough to notice results that were cut short.
        for (var count = 1; count <= 3000; count++)
            Assert.Equal("item " + count, lua.Call("some", [count])![^1]);
        // The same counts in the other direction, as arguments from a script to the client.
        lua.Run("for i = 1, 3000 do assert(echo(unpack(items, 1, i)) == i) end");
    }

    [Fact]
    public void Threads_take_turns()
    {
        // Reads the count, idles, then writes it back, so two calls running at once would lose
        // additions. Eight rounds of 500 give 4000 only if whole calls exclude one another.
        lua.Run("count = 0; function add(n) local now = count; for i = 1, 50 do end; count = now + n end");
        Parallel.For(0, 8, _ =>
        {
            for (var i = 0; i < 500; i++)
                lua.Call("add", [1]);
        });
        Assert.Equal(4000.0, lua.GetGlobal("count"));
    }

    [Fact]
    public void Modules_load_once_and_name_their_file_in_errors()
    {
        modules["Logic.Bag"] = "print('loaded', 1) return { size = 3 }";
        modules["Broken"] = "\n\nlocal = 1";
        // Both uses see the same table, 3 + 3, while the single line printed shows that the
        // module's body ran once.
        Assert.Equal("6", Evaluate("require('Logic.Bag').size + require('Logic.Bag').size"));
        Assert.Equal(["loaded\t1"], printed);
        Assert.Contains("Broken:3:", Assert.Throws<LuaScriptException>(() => lua.Run("require 'Broken'")).Message);
    }

    /// <summary>A thread that comes back to the interpreter in the wrong state ends the whole process.</summary>
    [Fact]
    public void The_garbage_collector_may_stop_scripts_at_any_moment()
    {
        var isRunning = true;
        var collector = new Thread(() =>
        {
            while (Volatile.Read(ref isRunning))
            {
                GC.Collect(0);
                Thread.SpinWait(500);
            }
        });
        collector.Start();
        // ToArray makes the scripts run here, while the other thread is still collecting. Left
        // lazy, they would run in the final check, after that thread has ended.
        var names = Enumerable.Range(0, 5)
            .Select(_ => Evaluate("(function() for i = 1, 100 do wolf.Friend = Creature('cub' .. i) end return wolf.Friend.Name end)()")).ToArray();
        Volatile.Write(ref isRunning, false);
        collector.Join();
        Assert.All(names, static name => Assert.Equal("cub100", name));
    }
}
