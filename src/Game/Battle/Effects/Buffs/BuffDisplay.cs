namespace Game;

/// <summary>Changes of health, effects and buffs that one combatant gets at once.</summary>
public class BuffDisplay(PB_OneTgtBuffEffect record)
{
    private const int Add = 2;
    private const int Disperse = 3;
    private const int Remove = 4;
    private const int CountDown = 5;

    public readonly BattlePosInfo? m_BP = BattlePosInfo.Create(record.TgtPos);

    /// <summary>In pairs: the number to show, and the change.</summary>
    public readonly List<int> hp = [];

    public readonly List<int> g3dEffect = [];

    /// <summary>The buff's id in the upper half, then 24 bits of count and 8 of what to do.</summary>
    public readonly List<long> buff = [];

    public void Display()
    {
        if (m_BP is null || BattleDisplayerMgr.instance.GetBattleObject(m_BP) is not { } target)
            return;
        var kind = EFlyStrType.eFlyStrType_LittleStr1;
        for (var i = 0; i + 1 < hp.Count; i += 2)
        {
            target.FlyString(kind, hp[i] < 0 ? $"[ff1515]{hp[i]}[-]" : $"[00FF00]+{hp[i]}[-]");
            kind = kind == EFlyStrType.eFlyStrType_LittleStr6 ? EFlyStrType.eFlyStrType_LittleStr1 : kind + 1;
            target.Hp += hp[i + 1];
        }
        foreach (var id in g3dEffect)
            target.AttachGo(ESkeleton.eMainObject, new QVG3dEffect((uint)id).m_gameObject);
        foreach (var order in buff)
            Apply(target.buffGroup, (uint)(order >> 32), (int)(order & 0xFF), (int)order >> 8);
    }

    private static void Apply(BuffGroup buffs, uint id, int operation, int count)
    {
        switch (operation)
        {
            case Add:
                buffs.AddBuff(id, 1, false, 0, []);
                break;
            case Disperse:
                buffs.DisperseBuff(id);
                break;
            case Remove:
                buffs.RemoveBuff(id);
                break;
            case CountDown:
                buffs.DecBuffCount(id, count);
                break;
        }
    }
}
