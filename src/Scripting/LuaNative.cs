/*
 * Declares the LuaJIT C functions that the binding calls, along with libc's realloc and free,
 * which LuaMemory uses as the interpreter's allocator. Open loads the library through dlopen, and
 * a lock and a flag keep that to one successful load. The interpreter functions work on the stack
 * of the state they are given, where positive indices count from the bottom and negative ones from
 * the top. A function belongs among the SuppressGCTransition ones only if it is short and cannot
 * block.
 */
using System.Runtime.InteropServices;

namespace Scripting;

/// <summary>
/// The interpreter's C interface, as far as the binding uses it.
/// Calls without a thread transition neither allocate nor run script code: both could come back into managed code.
/// And a native entry makes none itself: the compiler has the thread look for the garbage collector after such a call,
/// there only when the thread is already handed back, and it would go on as if it still ran managed code.
/// </summary>
internal static unsafe class LuaNative
{
    private const string Library = "libluajit-5.1.so.2";
    /// <summary>
    /// With dlopen's global flag, modules loaded afterwards can resolve their Lua symbols against
    /// this library. Both flags go in as one value, 0x102.
    /// </summary>
    private const int ResolveNow = 2;
    private const int GlobalSymbols = 0x100;

    /// <summary>
    /// Pseudo-indices name places outside the stack. Upvalue i sits at GlobalsIndex - i, so the
    /// first is at -10003.
    /// </summary>
    public const int RegistryIndex = -10000;
    public const int GlobalsIndex = -10002;
    public const int FirstUpvalue = GlobalsIndex - 1;
    public const int AllResults = -1;
    public const int CountHook = 8;
    public const int CollectAll = 2;

    private static readonly Lock opening = new();
    /// <summary>
    /// Set only after success and read only under the lock, so after a failed Open the next call
    /// tries again.
    /// </summary>
    private static bool opened;

    /// <summary>Opens the library so that the native script modules find its symbols.</summary>
    public static void Open()
    {
        lock (opening)
        {
            if (opened)
                return;
            if (OpenLibrary(Library, ResolveNow | GlobalSymbols) == 0)
                throw new DllNotFoundException($"{Library} is missing: install the packages listed in packages.apt");
            opened = true;
        }
    }

    [DllImport("libc.so.6", EntryPoint = "dlopen")]
    private static extern nint OpenLibrary([MarshalAs(UnmanagedType.LPUTF8Str)] string name, int flags);

    /// <summary>
    /// A null block makes this a plain allocation. On failure it returns null and leaves the old
    /// block valid, which is why LuaMemory then leaves its count alone.
    /// </summary>
    [DllImport("libc.so.6", EntryPoint = "realloc"), SuppressGCTransition]
    public static extern void* Resize(void* block, nuint size);

    [DllImport("libc.so.6", EntryPoint = "free"), SuppressGCTransition]
    public static extern void Free(void* block);

    /// <summary>
    /// The data pointer comes back as the first argument of each allocation, so it must stay valid
    /// and in place until lua_close has returned.
    /// </summary>
    [DllImport(Library)] public static extern nint lua_newstate(delegate* unmanaged[Cdecl]<void*, void*, nuint, nuint, void*> allocate, void* data);
    [DllImport(Library)] public static extern void lua_close(nint state);
    [DllImport(Library)] public static extern void luaL_openlibs(nint state);
    [DllImport(Library)] public static extern int luaL_loadbufferx(nint state, byte* code, nuint length, byte* name, byte* mode);
    /// <summary>
    /// Takes the function and its arguments off the stack and leaves the results or, on a nonzero
    /// return, a single error value.
    /// </summary>
    [DllImport(Library)] public static extern int lua_pcall(nint state, int arguments, int results, int handler);
    [DllImport(Library)] public static extern int lua_checkstack(nint state, int slots);
    [DllImport(Library)] public static extern int lua_gc(nint state, int what, int data);
    [DllImport(Library)] public static extern nint lua_gethook(nint state);
    [DllImport(Library)] public static extern int lua_sethook(nint state, nint hook, int mask, int count);

    [DllImport(Library)] public static extern void lua_createtable(nint state, int items, int fields);
    [DllImport(Library)] public static extern void* lua_newuserdata(nint state, nuint size);
    [DllImport(Library)] public static extern void lua_pushlightuserdata(nint state, void* value);
    [DllImport(Library)] public static extern void lua_pushcclosure(nint state, delegate* unmanaged[Cdecl]<nint, int> function, int upvalues);
    [DllImport(Library)] public static extern void lua_pushlstring(nint state, byte* text, nuint length);
    /// <summary>
    /// The index is counted with key and value still on top, so a table just below them is at -3.
    /// Both are popped.
    /// </summary>
    [DllImport(Library)] public static extern void lua_rawset(nint state, int index);
    [DllImport(Library)] public static extern void lua_rawseti(nint state, int index, int key);
    [DllImport(Library)] public static extern int luaL_ref(nint state, int table);
    [DllImport(Library)] public static extern void luaL_unref(nint state, int table, int reference);
    /// <summary>
    /// Pops a key and pushes the next key with its value; at the end it returns 0 and pushes
    /// nothing.
    /// </summary>
    [DllImport(Library)] public static extern int lua_next(nint state, int index);

    /// <summary>Turns a number in place into text, so it may allocate.</summary>
    [DllImport(Library)] public static extern byte* lua_tolstring(nint state, int index, nuint* length);

    [DllImport(Library), SuppressGCTransition] public static extern int lua_gettop(nint state);
    /// <summary>
    /// A negative index sets the new top relative to the old one, so -2 pops one value.
    /// </summary>
    [DllImport(Library), SuppressGCTransition] public static extern void lua_settop(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern LuaType lua_type(nint state, int index);
    /// <summary>
    /// Gives 0 for what is no number, so a caller that sees 0 must check the type.
    /// </summary>
    [DllImport(Library), SuppressGCTransition] public static extern double lua_tonumber(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_toboolean(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void* lua_touserdata(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern nint lua_topointer(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern nuint lua_objlen(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern int lua_getmetatable(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_setmetatable(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_rawget(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_rawgeti(nint state, int index, int key);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushnil(nint state);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushnumber(nint state, double value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushboolean(nint state, int value);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_pushvalue(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_remove(nint state, int index);
    [DllImport(Library), SuppressGCTransition] public static extern void lua_insert(nint state, int index);
}
