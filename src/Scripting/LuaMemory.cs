using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Scripting;

/// <summary>
/// The interpreter's memory, with a limit that holds only while script code runs: managed code that
/// puts values on the stack must never meet a script error.
/// </summary>
internal unsafe struct LuaMemory
{
    public long Used;
    public long Limit;
    public int ScriptRuns;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    public static void* Allocate(void* data, void* block, nuint oldSize, nuint newSize) => Resize((LuaMemory*)data, block, oldSize, newSize);

    /// <summary>Apart from the native entry for the reason that <see cref="LuaNative"/> gives.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void* Resize(LuaMemory* memory, void* block, nuint oldSize, nuint newSize)
    {
        if (newSize == 0)
        {
            LuaNative.Free(block);
            memory->Used -= (long)oldSize;
            return null;
        }

        var growth = (long)newSize - (long)oldSize;
        if (growth > 0 && memory->ScriptRuns != 0 && memory->Used + growth > memory->Limit)
            return null;
        var result = LuaNative.Resize(block, newSize);
        if (result != null)
            memory->Used += growth;
        return result;
    }
}
