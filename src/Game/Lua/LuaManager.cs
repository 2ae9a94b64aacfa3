namespace Game;

/// <summary>The script side's registry of packet handlers and signals.</summary>
public class LuaManager
{
}
