/*
 * Describes one use of a skill or item by the ids of its attacker, targets and skill. The
 * combatants are looked up anew at each read, so attacker and mainTarget follow what the model and
 * the displayer hold at that moment and may be null.
 */
using System.Collections;

namespace Game;

/// <summary>The timed display of one skill or item use.</summary>
public class BattleMagicInfo
{
    private CfgMagicTemplete? m_SkillDef;
    private uint m_skillID;

    public readonly List<uint> mTargetList = [];
    public uint targetBattleID;

    public uint attackID { get; set; }

    public uint mainTargetID { get; set; }

    /// <summary>3 is an item use.</summary>
    public uint SkillAction { get; set; } = 1;

    /// <summary>Skill or item type.</summary>
    public uint SkillTypeID { get; set; }

    public uint skillID
    {
        get => m_skillID;
        set
        {
            // Zero keeps the earlier skill and its row, so an id once set can't be cleared this
            // way.
            if (value == 0)
                return;
            m_skillID = value;
            m_SkillDef = GameInstance.model.magics.GetSkillCfg(value);
        }
    }

    public CfgMagicTemplete? skillDef
    {
        // Looked up on first need, and again at each read while no row is found. A row assigned
        // directly stays until skillID gets a nonzero value.
        get => m_SkillDef ??= m_skillID == 0 ? null : GameInstance.model.magics.GetSkillCfg(m_skillID);
        set => m_SkillDef = value;
    }

    public BattleCharacter? attacker => GameInstance.model.battle.GetBattleObjectByID(attackID);

    /// <summary>
    /// Asks the displayer, whereas attacker asks the battle model.
    /// </summary>
    public BattleCharacter? mainTarget => BattleDisplayerMgr.instance.GetBattleObjectByID(mainTargetID);

    public string trainerName => throw NotBuilt();

    public void AddDamageEvent(uint DamageNo, SkillDisplay_Cast_Event.MakeDamageHandle handle) => throw NotBuilt();

    public bool IsEnd() => throw NotBuilt();

    public void InitSkillDisplay() => throw NotBuilt();

    public IEnumerator NeedLoadResource() => throw NotBuilt();

    public IEnumerator NeedLoadCatchPetRes() => throw NotBuilt();

    public IEnumerator PlayCamera() => throw NotBuilt();

    public void Start() => throw NotBuilt();

    public void Breath() => throw NotBuilt();

    public void End() => throw NotBuilt();

    private static NotSupportedException NotBuilt() => new("The display of skills is not built yet");
}
