namespace Game;

/// <summary>One effect of a battle action, in the order in which the action shows them.</summary>
public class PB_One_EffectData
{
    private readonly QVint m_nData = new();

    public ECOM_EFFECT_TYPE EffectType = ECOM_EFFECT_TYPE.COM_EFFECT_INVALID;
    public uint idTarget;

    /// <summary>A status, a skill or a third combatant, as the type says.</summary>
    public uint dwStatusType;

    public ushort usSort;
    public uint idAtker;
    public string? szMsg;

    public int nData
    {
        get => m_nData.value;
        set => m_nData.value = value;
    }

    public static PB_One_EffectData Read(ByteBuffer body) => new()
    {
        EffectType = (ECOM_EFFECT_TYPE)body.readUShort(),
        idTarget = body.readUint(),
        dwStatusType = body.readUint(),
        usSort = body.readUShort(),
        nData = body.readInt(),
        idAtker = body.readUint(),
        szMsg = body.readString(),
    };

    /// <summary>A count and that many effects, or as many as the body holds.</summary>
    public static List<PB_One_EffectData> ReadList(ByteBuffer body)
    {
        var effects = new List<PB_One_EffectData>();
        for (var left = body.readUShort(); left > 0 && body.Left > 0; left--)
            effects.Add(Read(body));
        return effects;
    }

    public override string ToString() =>
        $"EffectType:{EffectType},idTarget:{idTarget},idAtker:{idAtker},dwStatusType:{dwStatusType},nData:{nData},szMsg{szMsg}";

    public string ToSaveString() => BattleText.Save((int)EffectType, idTarget, dwStatusType, usSort, nData, idAtker, szMsg);
}
