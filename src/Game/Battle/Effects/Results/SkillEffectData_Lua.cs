/*
 * Hands a result over to script functions named after the path in the config row of its effect
 * type. HandlerData comes first, because it finds that row; the later steps build "path.hook" from
 * it and pass the record, the skill and the action along. DoEffect then waits frame by frame until
 * the SkillEffectComplete it gave to the script is marked complete.
 */
using System.Collections;

namespace Game;

/// <summary>A result that a script defines. What goes wrong there is logged, and the battle goes on.</summary>
public class SkillEffectData_Lua : SkillEffectData_Base
{
    private CfgLuaMagicEffect? m_luaConfig;

    public override void ImmediateHandler() => Call(nameof(ImmediateHandler));

    public override IEnumerator DoEffect(bool isNeedAnim)
    {
        Detail = $"技能效果--lua {m_luaConfig?.path}";
        var complete = new SkillEffectComplete();
        LuaDoEffect(complete);
        while (!complete.IsComplete)
            yield return null;
        yield return null;
        AddDetail(Complete);
    }

    public override void SkipEffect() => Call("SetFinishState");

    public void LuaDoEffect(SkillEffectComplete complete)
    {
        if (Call(nameof(DoEffect), complete))
            return;
        // A script that has thrown may never report its end, so the wait in DoEffect is released
        // here.
        complete.IsComplete = true;
        SkipEffect();
    }

    protected override void HandlerData()
    {
        m_luaConfig = GameInstance.confgis.cfgLuaMagicEffectMgr.GetConfig((byte)m_EffectData.EffectType);
        Call(nameof(HandlerData));
    }

    /// <summary>False when the script has failed; a function that doesn't exist has not.</summary>
    private bool Call(string hook, params ReadOnlySpan<object?> more)
    {
        var name = $"{m_luaConfig?.path}.{hook}";
        if (!LuaScriptMgr.Instance.IsFuncExists(name))
            return true;
        try
        {
            // Five fixed arguments come first, so the completion object of DoEffect reaches the
            // script as the sixth.
            LuaScriptMgr.Instance.CallLuaFunction(name, [null, m_EffectData, curSkill, effectSource, curEffects, .. more]);
            return true;
        }
        catch (Exception fault)
        {
            Log.Write(LogLevel.ERROR, BattleDefine.LogName, "{0}: {1}", [name, fault]);
            return false;
        }
    }
}
