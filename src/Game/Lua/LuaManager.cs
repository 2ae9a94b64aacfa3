namespace Game;

/// <summary>What scripts use of the network and of signals: packet handlers, byte buffers and their own named signals.</summary>
public class LuaManager
{
    public SortedList<ushort, LuaNetwork> LuaCmdMessages { get; } = [];

    public SortedList<string, LuaCommand> LuaCommands { get; } = new(StringComparer.Ordinal);

    /// <summary>Has a script function receive a command's packets: the body, -1, and what the request's sender attached.</summary>
    public void MapHandle(ushort command, string functionName) => Map(command, functionName, false);

    /// <summary>The same for a command whose body begins with a sub-command, which becomes the second argument.</summary>
    public void MapHandleHasSmallCmd(ushort command, string functionName) => Map(command, functionName, true);

    /// <summary>Names the answer that belongs to a request; -1 stands for no sub-command.</summary>
    public void RegiestMsgRelation(ushort command, int smallCommand, ushort answer, int smallAnswer) =>
        GameInstance.net.RegiestMsgRelation(new NetHead(command, smallCommand), [new NetHead(answer, smallAnswer)]);

    public ByteBuffer Allocate(int capacity) => ByteBuffer.Allocate(capacity);

    public ByteBuffer Allocate(byte[] bytes) => ByteBuffer.Allocate(bytes);

    public LuaSignal? GetSignal(string group, string name) => Group(group).GetSignal(name);

    public LuaSignal<object?[]>? GetSignalObjects(string group, string name) => Group(group).GetSignal<object?[]>(name);

    public LuaSignal<uint, object?[]>? GetSignalUintObjects(string group, string name) => Group(group).GetSignal<uint, object?[]>(name);

    public LuaSignal<string, object?[]>? GetSignalStringObjects(string group, string name) => Group(group).GetSignal<string, object?[]>(name);

    private void Map(ushort command, string functionName, bool hasSmallCommand)
    {
        if (LuaCmdMessages.ContainsKey(command))
            Log.Write(LogLevel.ERROR, "Lua中重复注册消息头({0})", [command]);
        else
            LuaCmdMessages.Add(command, new LuaNetwork(command, functionName, hasSmallCommand));
    }

    private LuaCommand Group(string name)
    {
        if (!LuaCommands.TryGetValue(name, out var group))
            LuaCommands.Add(name, group = new LuaCommand());
        return group;
    }
}
