/*
 * Gives a managed class up to two script tables, made on first use: a metatable for its objects
 * and a table for the class itself. PushMetatable and PushClass look up a registry reference in
 * their dictionaries and, if there is none, have a script-side factory build the table from a name
 * and managed callbacks. Those callbacks hand member lookups to LuaMembers and find objects
 * through the state's object store. CreateFunction wraps a delegate in a similar way, but does not
 * cache the result.
 */
using System.Collections;

namespace Scripting;

/// <summary>
/// What scripts see of classes: a metatable for the objects of each class and a table for the class itself.
/// Members are found by reflection when a script first names them.
/// </summary>
internal sealed class LuaClasses(LuaState state, int metatableFactory, int classFactory, int wrap)
{
    private readonly Dictionary<Type, int> metatables = [];
    private readonly Dictionary<Type, int> classes = [];
    /// <summary>
    /// Keyed by the address of the class table. The registry reference held in classes keeps that
    /// table alive, so its address is not reused for another one.
    /// </summary>
    private readonly Dictionary<nint, Type> classAddresses = [];
    private readonly LuaMembers members = new(state);

    public void PushMetatable(nint stack, Type type)
    {
        if (!metatables.TryGetValue(type, out var reference))
            metatables[type] = reference = CreateMetatable(type);
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, reference);
    }

    public void PushClass(nint stack, Type type)
    {
        if (!classes.TryGetValue(type, out var reference))
            classes[type] = reference = CreateClass(type);
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, reference);
    }

    /// <summary>Gives the class that a script table stands for.</summary>
    public Type? FindClass(nint stack, int index) => classAddresses.GetValueOrDefault(LuaNative.lua_topointer(stack, index));

    /// <summary>Makes a delegate a plain script function.</summary>
    public LuaFunction CreateFunction(Delegate target)
    {
        using var call = state.Enter();
        var stack = call.Stack;
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, wrap);
        LuaCallback.Push(state, stack, members.OfDelegate(target));
        call.Run(1, 1);
        return (LuaFunction)LuaStack.ReadHandle(state, stack, -1);
    }

    private int CreateMetatable(Type type)
    {
        using var call = state.Enter();
        var stack = call.Stack;
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, metatableFactory);
        LuaStack.Push(stack, type.Name);
        // Works on the stack of whoever asks later, not on the one used here to build the
        // metatable.
        LuaCallback.Push(state, stack, (_, caller) => members.Find(type, isClass: false, caller));
        LuaCallback.Push(state, stack, state.Objects.Release);
        LuaCallback.Push(state, stack, AreEqual);
        LuaCallback.Push(state, stack, Compare);
        LuaCallback.Push(state, stack, Describe);
        LuaCallback.Push(state, stack, Count);
        // The factory takes its arguments by position: the name and six callbacks make seven, so a
        // new callback must change this count and the factory together.
        call.Run(7, 1);
        return state.Reference(stack);
    }

    private int CreateClass(Type type)
    {
        using var call = state.Enter();
        var stack = call.Stack;
        LuaNative.lua_rawgeti(stack, LuaNative.RegistryIndex, classFactory);
        LuaStack.Push(stack, type.Name);
        LuaCallback.Push(state, stack, (_, caller) => members.Find(type, isClass: true, caller));
        call.Run(2, 1);
        // FindClass recognises the table by this entry, which is how LuaFit tells a class from a
        // plain table.
        classAddresses[LuaNative.lua_topointer(stack, -1)] = type;
        return state.Reference(stack);
    }

    private static int AreEqual(LuaState state, nint stack)
    {
        // The static Equals accepts null on either side and lets boxed structs match by value.
        LuaNative.lua_pushboolean(stack, Equals(state.Objects.Find(stack, 1), state.Objects.Find(stack, 2)) ? 1 : 0);
        return 1;
    }

    private static int Compare(LuaState state, nint stack)
    {
        // A long 5 against an enumeration value 7 differs in type, so both are read as decimals
        // and the answer is -1; two longs go straight to the default comparer.
        var first = LuaStack.ReadAny(state, stack, 1);
        var second = LuaStack.ReadAny(state, stack, 2);
        // Long numbers and enumeration values of different types compare as numbers.
        var result = first?.GetType() == second?.GetType()
            ? Comparer.Default.Compare(first, second)
            : LuaStack.Read<decimal>(state, stack, 1).CompareTo(LuaStack.Read<decimal>(state, stack, 2));
        LuaNative.lua_pushnumber(stack, result);
        return 1;
    }

    private static int Describe(LuaState state, nint stack)
    {
        LuaStack.Push(stack, state.Objects.Find(stack, 1)?.ToString() ?? "null");
        return 1;
    }

    private static int Count(LuaState state, nint stack)
    {
        var value = state.Objects.Find(stack, 1);
        LuaNative.lua_pushnumber(stack, value is ICollection collection
            ? collection.Count
            : throw new LuaArgumentException($"{LuaStack.Describe(state, stack, 1)} has no length"));
        return 1;
    }
}
