namespace Game;

/// <summary>
/// The buffs of one character. Buffs of one kind replace each other, which is what <see cref="GetBuffKey"/> is for. The server
/// decides who gets which; the group records them, shows them on the model (BuffGroup.Look.cs) and tells of every change.
/// </summary>
public partial class BuffGroup(Character owner)
{
    private const uint KindKey = 1000;

    /// <summary>By buff key.</summary>
    public SortedList<uint, BuffItem> m_ExistBuff { get; } = [];

    public Character Owner { get; } = owner;

    private CharacterSignal Signals => (CharacterSignal)Owner.signals;

    /// <summary>The buff's own id, or one number for the whole kind when a character can have only one of it.</summary>
    public static uint GetBuffKey(uint buffId) => RowOf(buffId) is { sort: not 0 } row ? row.type * KindKey : buffId;

    /// <param name="attach">It has been there before, with that much life left: it shows without its arrival.</param>
    public void AddBuff(uint buffId, byte layer, bool attach, int remainLife, object?[]? args)
    {
        if (RowOf(buffId) is null)
        {
            Log.Write(LogLevel.ERROR, "未找到 buffid = {0}", [buffId]);
            return;
        }
        var key = GetBuffKey(buffId);
        var held = m_ExistBuff.GetValueOrDefault(key);
        var item = held ?? new BuffItem(buffId, layer, Owner);
        var (oldId, oldLayer) = (item.BuffId, item.buffLayer);
        if (held != null)
            TakeLook(held);
        item.Update(buffId, layer);
        if (!item.Init(attach, remainLife))
        {
            Log.Write(LogLevel.WARN, "fail to init buff with id : {0}", [buffId]);
            item.Update(oldId, oldLayer);
            if (held != null)
                GiveLook(held);
            return;
        }
        item.args = args;
        m_ExistBuff[key] = item;
        item.OnAdd(attach);
        GiveLook(item);
        PlayArrival(item);
        if (held != null)
            Signals.UpdateBuff.Dispatch(Owner.ID, item, oldId);
        else
            Signals.AddBuff.Dispatch(Owner.ID, item);
    }

    public void RemoveBuff(uint buffId)
    {
        Signals.TryRemoveBuff.Dispatch(Owner.ID, buffId);
        if (!m_ExistBuff.Remove(GetBuffKey(buffId), out var item))
        {
            Log.Write(LogLevel.WARN, "Try to remove a buff which doesnot exists: {0}", [buffId]);
            return;
        }
        item.OnRemove();
        TakeLook(item);
        ShowModel();
        Signals.RemoveBuff.Dispatch(Owner.ID, item);
    }

    /// <summary>Takes as many layers off as the table says, and the last of them with the buff.</summary>
    public void DisperseBuff(uint buffId)
    {
        Signals.TryRemoveBuff.Dispatch(Owner.ID, buffId);
        if (GetBuff(buffId) is { } item)
            item.Disperse();
        else
            Log.Write(LogLevel.WARN, "Try to disperse a buff which doesnot exits: {0}", [buffId]);
    }

    public void SetBuffLayer(uint buffId, byte layer) => Held(buffId, "layer")?.SetLayer(layer);

    public void SetBuffCount(uint buffId, int count) => Held(buffId, "count")?.SetCount(count);

    public void DecBuffCount(uint buffId, int n) => Held(buffId, "count")?.DecCount(n);

    public BuffItem? GetBuff(uint buffId) => m_ExistBuff.GetValueOrDefault(GetBuffKey(buffId));

    /// <summary>The row of the first buff of the same kind.</summary>
    public CfgBuffBase? GetBuffExistType(uint buffId) => GetBuffTimeExistType(buffId)?.cfgBuffBase;

    public BuffItem? GetBuffTimeExistType(uint buffId) => GetBuffExistTypeIndex(buffId) is >= 0 and var index ? m_ExistBuff.GetValueAtIndex(index) : null;

    /// <summary>Which buff, counted by their keys, is the first of the same kind; -1 for none.</summary>
    public int GetBuffExistTypeIndex(uint buffId)
    {
        if (RowOf(buffId) is not { } row)
            return -1;
        for (var i = 0; i < m_ExistBuff.Count; i++)
        {
            if (m_ExistBuff.GetValueAtIndex(i).cfgBuffBase?.type == row.type)
                return i;
        }
        return -1;
    }

    public void Breathe()
    {
        for (var i = 0; i < m_ExistBuff.Count; i++)
            m_ExistBuff.GetValueAtIndex(i).Breathe();
    }

    public void Appear()
    {
        foreach (var item in m_ExistBuff.Values)
            item.Appear();
    }

    public void Disappear()
    {
        foreach (var item in m_ExistBuff.Values)
            item.Disappear();
    }

    /// <summary>Forgets all buffs and tells nobody.</summary>
    public void Clear()
    {
        Disappear();
        m_ExistBuff.Clear();
    }

    public void OnDead()
    {
        foreach (var item in m_ExistBuff.Values.Where(static item => item.IsDeadDisappear).ToList())
            RemoveBuff(item.BuffId);
    }

    private static CfgBuffBase? RowOf(uint buffId) => GameInstance.confgis.cfgBuffBaseMgr.GetConfig(buffId);

    private BuffItem? Held(uint buffId, string what)
    {
        if (GetBuff(buffId) is { } item)
            return item;
        Log.Write(LogLevel.WARN, $"try to set {what} of a buff which does not exists: {{0}}", [buffId]);
        return null;
    }
}
