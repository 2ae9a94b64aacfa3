namespace Game;

/// <summary>A combatant: a creature that fights for somebody, or the object that carries what concerns a whole side.</summary>
public class BattleCharacter : Player
{
    internal const byte Leaving = 2;
    internal const byte OnStage = 4;

    private BattleCharacterSignal? m_battleSignals;

    /// <summary>The creator gives it its id.</summary>
    public BattleCharacter() : base(0)
    {
        IsDirMode = false;
    }

    public BattlePosInfo? curBattlePos { get; set; }

    /// <summary>A skill has called it.</summary>
    public bool m_bIsSummon { get; set; }

    public bool IsFullMorale { get; set; }

    /// <summary>0 not chosen to fight, 1 not yet brought on, 2 leaving, 4 entering or on stage.</summary>
    public byte IsOnBattleEnabled { get; set; } = 1;

    public bool HasBeenSeen => IsOnBattleEnabled is Leaving or OnStage;

    /// <summary>0 has no mega form, 1 could take it, 2 takes it with the next order, 4 is in it.</summary>
    public byte MegaStat { get; set; }

    /// <summary>The player or trainer it fights for.</summary>
    public uint m_BelongID { get; set; }

    public uint m_BelongModelID { get; set; }

    /// <summary>The creature's own id, where the combatant's is that of this battle.</summary>
    public uint midEudemon { get; set; }

    public uint m_idEudType { get; set; }

    public uint mMegaIDType { get; set; }

    public uint mMegaLookFace { get; set; }

    public string? mMegaName { get; set; }

    public uint mMegaMaxLife { get; set; }

    public uint Ability { get; set; }

    public uint MegaAbility { get; set; }

    public uint Fruit { get; set; }

    public uint Equip { get; set; }

    /// <summary>The script table that hears of the pointer.</summary>
    public string luaTatleName { get; set; } = "LuaBattleCharacter";

    public override AttrGameObject objAttr => Attributes<AttrBattleCharacter>();

    public AttrBattleCharacter attrBattleCharacter => (AttrBattleCharacter)objAttr;

    public override QVGameObjectSignal signals => m_battleSignals ??= new BattleCharacterSignal();

    public override void Appear()
    {
        if (IsAppear)
            return;
        base.Appear();
        BecomePickable();
    }

    /// <summary>A model that has just loaded takes combatants for players.</summary>
    public override void OnModelLoaded()
    {
        base.OnModelLoaded();
        BecomePickable();
    }

    /// <summary>The server decides when a combatant falls.</summary>
    public override void OnDead()
    {
    }

    /// <summary>Shines in a colour for a moment. What tints the combatant meanwhile stays.</summary>
    public void Flash(Color color, float seconds)
    {
        Tweens.Kill(this, true);
        var (own, shown, part) = (MatColor, MatColor, 0f);
        Tweens.To(() => part, Show, 1, seconds / 2).SetLoops(2, LoopKind.Yoyo).SetEase(Ease.Linear).SetTarget(this);

        void Show(float value)
        {
            if (MatColor != shown)
                own = MatColor;
            part = value;
            MatColor = shown = value == 0 ? own : Color.Lerp(own, color, value);
        }
    }

    /// <summary>Is pushed away from a point, and comes back to its place.</summary>
    public void KnockBack(Vector3 point, float distance, float seconds)
    {
        var place = BattleDisplayerMgr.instance.GetFighterPos(ID);
        var away = (place - point with { y = place.y }).Normalized * distance;
        var part = 0f;
        Tweens.To(() => part, value => Position = place + away * (part = value), 1, seconds).SetLoops(2, LoopKind.Yoyo).SetEase(Ease.OutCirc);
    }

    public override void QVOnMouseDown(int mouseCode, Vector3 clickPoint) => LuaHook.CallIn(luaTatleName, nameof(QVOnMouseDown), this, mouseCode, clickPoint);

    public override void QVOnMouseUp(int mouseCode) => LuaHook.CallIn(luaTatleName, nameof(QVOnMouseUp), this, mouseCode);

    public override void QVOnMouseUpAsButton(int mouseCode) => LuaHook.CallIn(luaTatleName, nameof(QVOnMouseUpAsButton), this, mouseCode);

    public override void QVOnControllerColliderHit(object? hit) => LuaHook.CallIn(luaTatleName, nameof(QVOnControllerColliderHit), this, hit);

    private void BecomePickable() => ObjectModel?.AddBehaviourListener(EBehaviourType.e_BehaviourType_BattleCharacter, this);
}
