using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Registers classes with the script state when a script imports them. Only the names of <see cref="LuaImports"/> exist for scripts.</summary>
public static class LuaBinder
{
    /// <summary>The import names that each state has seen so far, known or not.</summary>
    private static readonly ConditionalWeakTable<LuaState, HashSet<string>> wrapList = [];

    /// <summary>The scripts' function import: a nested class may be named with a dot.</summary>
    public static void Import(LuaState lua, string? name)
    {
        var importName = name?.Replace('.', '_');
        if (importName != "")
            Bind(lua, importName);
    }

    public static void Bind(LuaState lua, string? importName)
    {
        var seen = wrapList.GetOrCreateValue(lua);
        if (importName == null || !seen.Add(importName))
            return;
        if (LuaImports.Find(importName) is not { } type)
            return;

        lua.BindClass(importName, type);
        LuaScriptMgr.checkBaseType.Remove(type);
        if (type.BaseType is { } parent && LuaImports.NameOf(parent) is { } parentName && !seen.Contains(parentName))
            LuaScriptMgr.checkBaseType.Add(parent);
    }
}
