namespace Scripting;

/// <summary>A reference that a script state still has to give up.</summary>
public readonly record struct LuaRef(LuaState State, int Reference);
