namespace Game;

/// <summary>Delivers the packets of one command to a script function.</summary>
public sealed class LuaNetwork
{
    private readonly LuaScriptMgr scripts = LuaScriptMgr.Instance;

    public LuaNetwork(ushort command, string functionName, bool hasSmallCommand)
    {
        LuaNetworkName = functionName;
        GameInstance.net.MapHandle(command, LuaNetworkHandles, hasSmallCommand);
    }

    /// <summary>The function's name, possibly dotted; it is looked up for each packet.</summary>
    public string LuaNetworkName { get; }

    public object?[]? CallMethod(string functionName, object?[] args) => scripts.CallLuaFunction(functionName, args);

    private void LuaNetworkHandles(NetPacket packet)
    {
        LuaConsole.Log($"LuaNetworkName={LuaNetworkName}");
        LuaHook.Call(LuaNetworkName, packet.Bytes, packet.SmallCMD, packet.ClientParm);
    }
}
