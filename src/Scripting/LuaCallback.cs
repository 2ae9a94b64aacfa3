using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Scripting;

/// <summary>
/// Managed code as a script function. All share one native entry; the number beside the function tells which runs.
/// </summary>
internal static unsafe class LuaCallback
{
    /// <summary>Takes its arguments from the stack, pushes its results and answers how many.</summary>
    public delegate int Body(LuaState state, nint stack);

    private static readonly Lock growing = new();
    private static (LuaState State, Body Body)[] all = new (LuaState, Body)[1024];
    private static int count;

    public static void Push(LuaState state, nint stack, Body body)
    {
        lock (growing)
        {
            if (count == all.Length)
                Array.Resize(ref all, count * 2);
            all[count] = (state, body);
            LuaNative.lua_pushnumber(stack, count++);
        }

        LuaNative.lua_pushcclosure(stack, &Run, 1);
    }

    /// <summary>Lets go of a closed state's functions.</summary>
    public static void Forget(LuaState state)
    {
        lock (growing)
        {
            for (var i = 0; i < count; i++)
            {
                if (all[i].State == state)
                    all[i] = default;
            }
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Run(nint stack) => Answer(stack);

    /// <summary>Apart from the native entry for the reason that <see cref="LuaNative"/> gives.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static int Answer(nint stack)
    {
        var target = all[(int)LuaNative.lua_tonumber(stack, LuaNative.FirstUpvalue)];
        return target.State.Answer(stack, target.Body);
    }
}
