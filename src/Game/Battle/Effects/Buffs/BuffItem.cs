/*
 * Holds the layers and remaining life of a buff and the effects it hangs on its owner. BuffGroup
 * calls Update, then Init, which takes the table rows that the other methods read, then OnAdd. The
 * arrival effect comes first, and Breathe, called again and again, brings the lasting ones once
 * the delay has passed. Layer and count changes can end the buff: they call the group's
 * RemoveBuff, which comes back here through OnRemove.
 */
namespace Game;

/// <summary>One buff on a character. Another of its kind takes over the same item, with a new id.</summary>
public class BuffItem(uint buffId, byte layer, Character owner)
{
    private const uint ByRounds = 2;
    private const uint ByCount = 3;
    private const uint LifeAdds = 1;
    private const uint LifeRestarts = 2;

    private readonly List<QVG3dEffect> m_EffectOnAdd = [];
    private readonly List<QVG3dEffect> m_EffectOnAttach = [];
    private readonly List<QVG3dEffect> m_EffectOnDisperse = [];

    /// <summary>Game time at which the life was last set or counted.</summary>
    private float m_rockon;

    /// <summary>Game time at which the arrival began; 0 while no lasting effect waits for its end.</summary>
    private float m_addRockon;

    /// <summary>Rounds or a count, for other kinds of life seconds.</summary>
    public int RemainLife;

    /// <summary>What came with it: the skill or combatant that caused it.</summary>
    public object?[]? args;

    public uint BuffId { get; set; } = buffId;

    public byte buffLayer { get; set; } = layer;

    public Character Owner { get; set; } = owner;

    public CfgBuffBase? cfgBuffBase { get; set; }

    public CfgBuffEffect? cfgBuffEffect { get; set; }

    /// <summary>The server takes buffs off the fallen.</summary>
    public bool IsDeadDisappear => false;

    private bool IsHeros => Owner == GameInstance.hero;

    /// <summary>
    /// Only with LifeAdds do the layers multiply the life: a row value of 30 with 3 layers gives
    /// 90, otherwise 30. Without a row it is 0.
    /// </summary>
    public int getLifeValue() => (int)(cfgBuffBase is { } row ? row.LifeValue * (row.LifeOverlayType == LifeAdds ? buffLayer : 1u) : 0);

    /// <summary>Takes the rows of its id; without them it stays as it was.</summary>
    public bool Init(bool attach, int remainLife)
    {
        if (GameInstance.confgis.cfgBuffBaseMgr.GetConfig(BuffId) is not { } row)
        {
            Log.Write(LogLevel.ERROR, "cant find cfgBuffBase ID {0}", [BuffId]);
            return false;
        }
        // An effect id of 0 is a buff without a look and is fine; an id whose row is missing
        // fails. The fields are set only after both checks, so a failure leaves the former rows in
        // place.
        var look = row.effect_id == 0 ? null : GameInstance.confgis.cfgBuffEffectMgr.GetConfig(row.effect_id);
        if (row.effect_id != 0 && look is null)
        {
            Log.Write(LogLevel.ERROR, "cant find cfgBuffEffect  {0} {1}", [BuffId, row.effect_id]);
            return false;
        }
        (cfgBuffBase, cfgBuffEffect) = (row, look);
        if (look != null)
            (RemainLife, m_rockon) = (attach ? remainLife : getLifeValue(), Clock.Now);
        return true;
    }

    public void OnAdd(bool attach)
    {
        // The item may have served another buff before. A wait left over from it would make
        // Breathe show the lasting effects a second time.
        m_addRockon = 0;
        if (Owner.IsAppear)
        {
            // Only a new buff with an arrival effect starts the wait for Breathe; the others show
            // their lasting effects at once.
            if (!attach && cfgBuffEffect is { EffectOnAdd: not 0 } look)
            {
                Show(m_EffectOnAdd, look.EffectOnAdd, look.EffectSkeOnAdd, look.EffectPosOnAdd);
                m_addRockon = Clock.Now;
            }
            else
                DisplayAttachEffect();
        }
        if (IsHeros)
            Owner.buffSignal.OnAddBuff.Dispatch(this);
    }

    /// <summary>
    /// BuffGroup.RemoveBuff has already taken the item off its list, so listeners to OnRemoveBuff
    /// no longer find it there.
    /// </summary>
    public void OnRemove()
    {
        if (Owner.IsAppear)
            Owner.PlayAction(cfgBuffEffect?.AnimationOnRemove ?? 0);
        if (IsHeros)
            Owner.buffSignal.OnRemoveBuff.Dispatch(this);
        Disappear();
    }

    /// <summary>More layers lengthen the life, fewer shorten it, as the table says.</summary>
    public void SetLayer(byte n)
    {
        var (value, overlay) = ((int)(cfgBuffBase?.LifeValue ?? 0), cfgBuffBase?.LifeOverlayType);
        // Must run before buffLayer changes, as it needs the difference: with a value of 30, going
        // from 2 to 4 layers adds 60, and from 4 to 1 takes 90 off.
        if (overlay == LifeAdds)
            RemainLife += value * (n - buffLayer);
        var grows = n > buffLayer;
        buffLayer = n;
        if (grows && overlay == LifeRestarts)
            (m_rockon, RemainLife) = (Clock.Now, getLifeValue());
        if (!grows)
        {
            if (Owner.IsAppear && cfgBuffEffect is { EffectOnDisperse: not 0 } look)
                Show(m_EffectOnDisperse, look.EffectOnDisperse, look.EffectSkeOnDisperse, look.EffectPosOnAttach);
            // Once the life is used up the buff is gone and OnRemoveBuff has been sent, so no
            // OnSetLayer may follow.
            if (EndWithLife())
                return;
        }
        if (IsHeros)
            Owner.buffSignal.OnSetLayer.Dispatch(this);
    }

    /// <summary>
    /// The sum is an int and is capped before the cast to byte: 3 layers and 4 more under a maximum
    /// of 5 give 5.
    /// </summary>
    public void Overlay(byte n) => SetLayer((byte)Math.Min(buffLayer + n, cfgBuffBase?.MaxOverLayNum ?? 0));

    /// <summary>
    /// Zero or less removes the buff, so DecCount may take off more than is left: 3 less 5 gives -2
    /// and ends it.
    /// </summary>
    public void SetCount(int count)
    {
        RemainLife = count;
        EndWithLife();
    }

    public void DecCount(int n) => SetCount(RemainLife - n);

    /// <summary>
    /// With a DisperseNum of 2, 5 layers become 3, while 2 layers or fewer lose the whole buff.
    /// </summary>
    public void Disperse()
    {
        var layers = cfgBuffBase?.DisperseNum ?? 0;
        if (buffLayer > layers)
            SetLayer((byte)(buffLayer - layers));
        else
            Owner.buffGroup.RemoveBuff(BuffId);
    }

    /// <summary>
    /// Leaves the rows alone: they belong to the former id until Init succeeds. BuffGroup.AddBuff
    /// relies on this to put the old id and layers back when Init fails.
    /// </summary>
    public void Update(uint buffId, byte layer) => (BuffId, buffLayer) = (buffId, layer);

    /// <summary>The lasting effects follow the arrival.</summary>
    public void Breathe()
    {
        if (m_addRockon == 0 || Clock.Now - m_addRockon <= (cfgBuffEffect?.EffectDelayOnAttach ?? 0))
            return;
        // Cleared even when the owner is not showing; Appear brings the lasting effects later in
        // that case.
        m_addRockon = 0;
        if (Owner.IsAppear)
            DisplayAttachEffect();
    }

    public void Appear() => DisplayAttachEffect();

    /// <summary>
    /// Drops the effects and any pending wait but keeps layers, life and rows, so that Appear can
    /// show the lasting effects again.
    /// </summary>
    public void Disappear()
    {
        m_addRockon = 0;
        foreach (var effects in (ReadOnlySpan<List<QVG3dEffect>>)[m_EffectOnAdd, m_EffectOnAttach, m_EffectOnDisperse])
        {
            effects.ForEach(static effect => effect.Destroy());
            effects.Clear();
        }
    }

    /// <summary>
    /// Adds EffectNumOnAttach copies to those already listed; without a Disappear in between, a
    /// second call doubles them.
    /// </summary>
    public void DisplayAttachEffect()
    {
        if (cfgBuffEffect is not { EffectOnAttach: not 0 } look)
            return;
        for (var i = 0; i < look.EffectNumOnAttach; i++)
            Show(m_EffectOnAttach, look.EffectOnAttach, look.EffectSkeOnAttach, look.EffectPosOnAttach);
    }

    public void DisplayHint()
    {
    }

    public string GetBuffDiscription()
    {
        var head = $"{cfgBuffBase?.name} {StringManager.instance.GetString(2)}\n";
        // A count reads as what is left over the full amount, such as 2/5.
        if (cfgBuffBase?.LifeType == ByCount)
            return $"{head}{StringManager.instance.GetString(1002)}{RemainLife}/{getLifeValue()}";
        // Rounds do not pass with the clock, so elapsed time comes off the other kinds only.
        if (cfgBuffBase?.LifeType != ByRounds)
        {
            RemainLife -= (int)(Clock.Now - m_rockon);
            m_rockon = Clock.Now;
        }
        var left = RemainLife <= 0 ? "0s" : XUtil.GetTimeStrByInt(RemainLife, 2, "天", "小时", "分钟", "秒");
        return $"{head}{StringManager.instance.GetString(1001)}{left}";
    }

    /// <summary>
    /// True means that the buff has been removed, and the caller must not report on it any more.
    /// </summary>
    private bool EndWithLife()
    {
        if (RemainLife > 0)
            return false;
        Owner.buffGroup.RemoveBuff(BuffId);
        return true;
    }

    private void Show(List<QVG3dEffect> effects, uint id, int point, Vector3 place)
    {
        var effect = new QVG3dEffect(id);
        // Disappear destroys only what is on the lists, so an effect left off them would stay on
        // the model.
        effects.Add(effect);
        Owner.AttachGo((ESkeleton)point, effect.m_gameObject, place, Vector3.Zero);
    }
}
