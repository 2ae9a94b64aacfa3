using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Scripting;

/// <summary>
/// One script interpreter and everything that crosses between it and managed code.
/// Any thread may use it: one re-entrant lock lets one thread in at a time.
/// Every entry into script code is protected, so a script error arrives as a <see cref="LuaScriptException"/>.
/// </summary>
[ClosedToScripts]
public sealed unsafe class LuaState : IDisposable
{
    private const int DeepestNesting = 190;
    private const int CountInterval = 100_000;

    // What a call to the client, and one that fails, take of the budget: about as many instructions as run in their time.
    private const int CallCost = 50;
    private const int FailureCost = 5_000;

    private readonly Lock gate = new();
    private readonly LuaMemory* memory;
    private readonly nint main;
    private readonly LuaStateOptions options;
    private readonly Dictionary<string, int[]> paths = [];
    private readonly Dictionary<nint, WeakReference<LuaHandle>> handles = [];
    private readonly int describeError;
    private readonly int resolve;
    private Exception? lastFailure;
    private string lastFailureText = "";
    private int depth;
    private long budgetSpent;
    private string? overrun;
    private int nextSweep = 1024;
    private volatile bool closed;

    public LuaState(LuaStateOptions options)
    {
        this.options = options;
        LuaNative.Open();
        memory = (LuaMemory*)NativeMemory.AllocZeroed((nuint)sizeof(LuaMemory));
        memory->Limit = options.MemoryLimit;
        main = LuaNative.lua_newstate(&LuaMemory.Allocate, memory);
        if (main == 0)
            throw new InvalidOperationException("The script interpreter does not start with this memory.");
        Current = main;
        Objects = new LuaObjects(this);
        Values = new LuaValueKinds();
        Access = new ScriptAccess(options.OpenAssemblies);

        var results = OpenBridge();
        describeError = results[0];
        Classes = new LuaClasses(this, metatableFactory: results[1], classFactory: results[2], wrap: results[3]);
        resolve = results[4];
    }

    /// <summary>References of handles that the runtime has collected; whoever next enters the state releases them.</summary>
    public LockFreeQueue<LuaRef> Finalised { get; } = new(1024);

    internal bool IsClosed => closed;
    internal LuaObjects Objects { get; }
    internal LuaClasses Classes { get; }
    internal LuaValueKinds Values { get; }
    internal ScriptAccess Access { get; }

    /// <summary>The running coroutine: while one runs, every call from managed code must use its stack.</summary>
    internal nint Current { get; private set; }

    // Lookups read a number behind every address that scripts hand over.
    internal static void* FailedMarker { get; } = NativeMemory.Alloc(sizeof(int));

    /// <summary>Tells the binding which values scripts see as absent, such as destroyed objects.</summary>
    internal bool IsGone(object value) => options.IsGone(value);

    internal void Report(Exception fault) => options.Report(fault);

    /// <summary>Compiles and runs script text; its errors name <paramref name="chunkName"/>.</summary>
    public object?[] Run(ReadOnlySpan<byte> text, string chunkName)
    {
        using var call = Enter();
        Load(call.Stack, text, "@" + chunkName);
        return call.RunForAll(0);
    }

    /// <summary>Compiles script text without running it; throws when its syntax is wrong.</summary>
    public void Check(ReadOnlySpan<byte> text, string chunkName)
    {
        using var call = Enter();
        Load(call.Stack, text, "@" + chunkName);
    }

    public object?[] Run(string text, string chunkName = "text") => Run(Encoding.UTF8.GetBytes(text), chunkName);

    /// <summary>Finds a function by its dotted name; nothing when the name leads to none.</summary>
    public LuaFunction? FindFunction(string name)
    {
        using var call = Enter();
        return PushFunction(call.Stack, name) ? (LuaFunction)LuaStack.ReadHandle(this, call.Stack, -1) : null;
    }

    public bool HasFunction(string name)
    {
        using var call = Enter();
        return PushFunction(call.Stack, name);
    }

    /// <summary>Calls a function by its dotted name and gives its results, or nothing when there is no such function.</summary>
    public object?[]? Call(string name, ReadOnlySpan<object?> arguments)
    {
        using var call = Enter(arguments.Length);
        if (!PushFunction(call.Stack, name))
            return null;
        foreach (var argument in arguments)
            LuaStack.PushAny(this, call.Stack, argument);
        return call.RunForAll(arguments.Length);
    }

    /// <summary>Reads a global value.</summary>
    public object? GetGlobal(string name)
    {
        using var call = Enter();
        LuaNative.lua_pushvalue(call.Stack, LuaNative.GlobalsIndex);
        LuaStack.Push(call.Stack, name);
        LuaNative.lua_rawget(call.Stack, -2);
        return LuaStack.ReadAny(this, call.Stack, -1);
    }

    /// <summary>Sets a global value.</summary>
    public void SetGlobal(string name, object? value)
    {
        using var call = Enter();
        LuaNative.lua_pushvalue(call.Stack, LuaNative.GlobalsIndex);
        LuaStack.Push(call.Stack, name);
        LuaStack.PushAny(this, call.Stack, value);
        LuaNative.lua_rawset(call.Stack, -3);
    }

    /// <summary>Makes a class reachable from scripts as a global table.</summary>
    public void BindClass(string name, Type type)
    {
        using var call = Enter();
        LuaNative.lua_pushvalue(call.Stack, LuaNative.GlobalsIndex);
        LuaStack.Push(call.Stack, name);
        Classes.PushClass(call.Stack, type);
        LuaNative.lua_rawset(call.Stack, -3);
    }

    /// <summary>Lets scripts call back into managed code by a global function.</summary>
    public void SetFunction(string name, Delegate target)
    {
        using var call = Enter();
        SetGlobal(name, Classes.CreateFunction(target));
    }

    /// <summary>Looks up the functions of the bound value types; answers with the names that are missing.</summary>
    public IReadOnlyList<string> ResolveValues()
    {
        using var call = Enter();
        return Values.Resolve(this);
    }

    /// <summary>Runs a full collection of the scripts' memory.</summary>
    public void Collect()
    {
        using var call = Enter();
        LuaNative.lua_gc(call.Stack, LuaNative.CollectAll, 0);
    }

    /// <summary>Releases the references of collected handles.</summary>
    public void ReleaseFinalised()
    {
        using var call = Enter();
    }

    public void Dispose()
    {
        lock (gate)
        {
            if (closed)
                return;
            closed = true;
            LuaNative.lua_close(main);
            LuaCallback.Forget(this);
            NativeMemory.Free(memory);
        }
    }

    /// <summary>Takes the state for the calling thread until the call is disposed, which also clears what it pushed.</summary>
    internal LuaCall Enter(int arguments = 0)
    {
        gate.Enter();
        if (closed)
        {
            gate.Exit();
            throw new ObjectDisposedException(nameof(LuaState));
        }

        var stack = Current;
        LuaNative.lua_checkstack(stack, arguments + 20);
        var call = new LuaCall(this, stack, LuaNative.lua_gettop(stack));
        if (depth == 0 && !Finalised.IsEmpty)
            DrainFinalised();
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, describeError);
        return call;
    }

    internal void Leave(nint stack, int top)
    {
        if (stack != 0)
            LuaNative.lua_settop(stack, top);
        gate.Exit();
    }

    /// <summary>Runs the function below the top <paramref name="arguments"/> values.</summary>
    internal void RunProtected(nint stack, int handler, int arguments, int results)
    {
        var outer = memory->ScriptRuns;
        if (depth == 0)
            budgetSpent = 0;
        if (depth >= DeepestNesting)
            throw new LuaScriptException("scripts and client call each other too deeply");
        depth++;
        memory->ScriptRuns = 1;
        var status = LuaNative.lua_pcall(stack, arguments, results, handler);
        memory->ScriptRuns = outer;
        depth--;
        var error = status == 0 ? null : TakeError(stack);
        if (depth == 0 && overrun != null)
            RestoreBudget();
        if (error != null)
            throw error;
    }

    internal int Reference(nint stack) => LuaNative.luaL_ref(stack, LuaNative.RegistryIndex);

    /// <summary>Gives the one handle of a table or function, so that equal script values are equal objects here.</summary>
    internal LuaHandle HandleOf(nint stack, int index, LuaType type)
    {
        var address = LuaNative.lua_topointer(stack, index);
        if (handles.TryGetValue(address, out var weak) && weak.TryGetTarget(out var known))
            return known;
        LuaNative.lua_pushvalue(stack, index);
        var reference = Reference(stack);
        LuaHandle handle = type == LuaType.Function ? new LuaFunction(this, reference, address) : new LuaTable(this, reference, address);
        handles[address] = new WeakReference<LuaHandle>(handle);
        if (handles.Count >= nextSweep)
            ForgetDeadHandles();
        return handle;
    }

    private void ForgetDeadHandles()
    {
        foreach (var (address, weak) in handles)
        {
            if (!weak.TryGetTarget(out _))
                handles.Remove(address);
        }

        nextSweep = Math.Max(1024, handles.Count * 2);
    }

    /// <summary>Pushes the function a dotted name leads to; pushes nothing when there is none.</summary>
    private bool PushFunction(nint stack, string name)
    {
        var path = PathOf(stack, name);
        var start = LuaNative.lua_gettop(stack);
        LuaNative.lua_pushvalue(stack, LuaNative.GlobalsIndex);
        for (var i = 0; i < path.Length; i++)
        {
            LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, path[i]);
            LuaNative.lua_rawget(stack, -2);
            var type = LuaNative.lua_type(stack, -1);
            var last = i == path.Length - 1;
            if (type == (last ? LuaType.Function : LuaType.Table))
                continue;
            var mayFillItself = type == LuaType.Nil && (!last || path.Length == 1) && LuaNative.lua_getmetatable(stack, -2) != 0;
            LuaNative.lua_settop(stack, start);
            return mayFillItself && PushResolved(stack, name);
        }

        return true;
    }

    /// <summary>The road for names whose tables have metamethods, which may run script code.</summary>
    private bool PushResolved(nint stack, string name)
    {
        var parts = SplitName(name);
        var start = LuaNative.lua_gettop(stack);
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, describeError);
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, resolve);
        LuaNative.lua_createtable(stack, parts.Length, 0);
        for (var i = 0; i < parts.Length - 1; i++)
        {
            LuaStack.Push(stack, parts[i]);
            LuaNative.lua_rawseti(stack, -2, i + 1);
        }

        LuaStack.Push(stack, parts[^1]);
        RunProtected(stack, start + 1, 2, 1);
        LuaNative.lua_remove(stack, start + 1);
        if (LuaNative.lua_type(stack, -1) == LuaType.Function)
            return true;
        LuaNative.lua_settop(stack, start);
        return false;
    }

    /// <summary>The parts of a name as script texts, which are made once.</summary>
    private int[] PathOf(nint stack, string name)
    {
        if (paths.TryGetValue(name, out var path))
            return path;
        var parts = SplitName(name);
        path = new int[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            LuaStack.Push(stack, parts[i]);
            path[i] = Reference(stack);
        }
        return paths[name] = path;
    }

    /// <summary>A name whose only dots stand first is one global's name.</summary>
    private static string[] SplitName(string name) =>
        name.LastIndexOf('.') > 0 && name.TrimStart('.').Contains('.') ? name.Split('.') : [name];

    private void Load(nint stack, ReadOnlySpan<byte> text, string chunkName)
    {
        var name = Encoding.UTF8.GetBytes(chunkName + "\0");
        fixed (byte* code = text, label = name, mode = "t\0"u8)
        {
            if (LuaNative.luaL_loadbufferx(stack, code, (nuint)text.Length, label, mode) != 0)
                throw TakeError(stack);
        }
    }

    private int[] OpenBridge()
    {
        LuaNative.luaL_openlibs(main);
        using var source = typeof(LuaState).Assembly.GetManifestResourceStream("Bridge.lua")!;
        var text = new byte[source.Length];
        source.ReadExactly(text);

        Load(main, text, "=bridge");
        LuaNative.lua_pushlightuserdata(main, FailedMarker);
        LuaCallback.Push(this, main, Budget);
        LuaCallback.Push(this, main, ReadModule);
        LuaCallback.Push(this, main, Print);
        if (LuaNative.lua_pcall(main, 4, 5, 0) != 0)
            throw new LuaScriptException(LuaStack.ReadText(main, -1) ?? "the bridge does not open");
        var results = new int[5];
        for (var i = results.Length - 1; i >= 0; i--)
            results[i] = Reference(main);
        return results;
    }

    /// <summary>
    /// Asked after every so many instructions: answers true once the budget is spent. Then it is told the error,
    /// and answers with the first one, which names the loop.
    /// </summary>
    private int Budget(LuaState state, nint stack)
    {
        if (LuaStack.ReadText(stack, 1) is { } error)
        {
            overrun ??= error;
            LuaStack.Push(stack, overrun);
            return 1;
        }

        LuaNative.lua_pushboolean(stack, overrun != null || (budgetSpent += CountInterval) > options.InstructionLimit ? 1 : 0);
        return 1;
    }

    private void RestoreBudget()
    {
        overrun = null;
        LuaNative.lua_sethook(main, LuaNative.lua_gethook(main), LuaNative.CountHook, CountInterval);
    }

    private int ReadModule(LuaState state, nint stack)
    {
        var name = LuaStack.ReadText(stack, 1) ?? "";
        if (options.ReadModule(name) is not var (text, path))
            return 0;
        LuaStack.Push(stack, text);
        LuaStack.Push(stack, path);
        return 2;
    }

    private int Print(LuaState state, nint stack)
    {
        options.Print(LuaStack.ReadText(stack, 1) ?? "");
        return 0;
    }

    private void DrainFinalised()
    {
        while (Finalised.Dequeue(out var released))
            Release(released.Reference);
    }

    internal void Release(int reference)
    {
        LuaNative.luaL_unref(Current, LuaNative.RegistryIndex, reference);
    }

    /// <summary>Runs the managed side of a script's call; an exception becomes the answer that the script side raises.</summary>
    internal int Answer(nint stack, LuaCallback.Body body)
    {
        var outerStack = Current;
        var outerRuns = memory->ScriptRuns;
        Current = stack;
        memory->ScriptRuns = 0;
        budgetSpent += CallCost;
        try
        {
            return body(this, stack);
        }
        catch (Exception failure)
        {
            return Fail(stack, failure);
        }
        finally
        {
            Current = outerStack;
            memory->ScriptRuns = outerRuns;
        }
    }

    private int Fail(nint stack, Exception failure)
    {
        while (failure is TargetInvocationException { InnerException: { } cause })
            failure = cause;
        var text = failure is LuaScriptException or LuaArgumentException ? failure.Message : $"{failure.GetType().Name}: {failure.Message}";
        lastFailure = failure;
        lastFailureText = text;
        budgetSpent += FailureCost;
        LuaNative.lua_settop(stack, 0);
        LuaNative.lua_pushlightuserdata(stack, FailedMarker);
        LuaStack.Push(stack, text);
        if (failure is not LuaScriptException)
            return 2;
        LuaNative.lua_pushnumber(stack, 0);
        return 3;
    }

    private LuaScriptException TakeError(nint stack)
    {
        string? text;
        var trace = "";
        if (LuaNative.lua_type(stack, -1) == LuaType.Table)
        {
            LuaNative.lua_rawgeti(stack, -1, 1);
            LuaNative.lua_rawgeti(stack, -2, 2);
            text = LuaStack.ReadText(stack, -2);
            trace = LuaStack.ReadText(stack, -1)?.Trim() ?? "";
        }
        else
        {
            text = LuaStack.ReadText(stack, -1);
        }

        // Once the budget is spent, error handlers fail too, and only the first error tells the reason.
        text = overrun ?? text ?? "Unknown Lua Error";
        var cause = lastFailure != null && text.EndsWith(lastFailureText, StringComparison.Ordinal) ? lastFailure : null;
        lastFailure = null;
        return new LuaScriptException(text, trace, cause);
    }
}
