namespace Game;

/// <summary>One skill slot of a combatant. Uses and permission are signalled when they are set.</summary>
public class BattleMagicData : QVAttrBase
{
    public byte m_CurUseTimes;
    public bool m_enable;

    public uint idMagicType { get; set; }

    public byte ucMaxUseTimes { get; set; }

    /// <summary>Why the skill may not be chosen.</summary>
    public string unabledTip { get; set; } = "";

    /// <summary>The one round in which the skill may be chosen, 0 for every round.</summary>
    public int enbleRountIndex { get; set; }

    public Signal<uint, byte> curUseTimesSet => getSignal<uint, byte>(nameof(curUseTimesSet));

    public Signal<uint, bool> enableSet => getSignal<uint, bool>(nameof(enableSet));

    public byte ucCurUseTimes
    {
        get => m_CurUseTimes;
        set
        {
            m_CurUseTimes = value;
            curUseTimesSet.Dispatch(idMagicType, value);
        }
    }

    public bool enable
    {
        get => m_enable;
        set
        {
            m_enable = value;
            enableSet.Dispatch(idMagicType, value);
        }
    }

    public void SetData(SC_BattleMagicData data)
    {
        idMagicType = data.idMagicType;
        ucCurUseTimes = data.ucCurUseTimes;
        ucMaxUseTimes = data.ucMaxUseTimes;
        enable = true;
        enbleRountIndex = 0;
        unabledTip = "";
    }
}
