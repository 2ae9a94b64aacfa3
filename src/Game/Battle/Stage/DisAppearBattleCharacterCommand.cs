namespace Game;

/// <summary>A combatant has left the stage; what that means is up to a script.</summary>
public class DisAppearBattleCharacterCommand : Command
{
    private const string Script = "LuaDisAppearBattleCharacterCommand.GetHandle";

    public override void GetHandle(object?[] args)
    {
        if (LuaScriptMgr.Instance.IsFuncExists(Script))
            LuaScriptMgr.Instance.CallLuaFunction(Script, [this, args]);
    }
}
