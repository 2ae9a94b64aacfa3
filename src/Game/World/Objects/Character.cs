/*
 * Keeps a character's attributes, picks its model and drives its behaviour and buffs. Setters such
 * as NickName, Hp and WeaponModelId compare, store in the attribute object, then tell the model
 * through SendModelEvent and, for some values, listeners through DispatchAtt. Speed goes to the
 * behaviour state machine instead, so that machine must exist before Speed is first set. Breathe
 * advances the base object, then the state, then the buffs. Appear sends the present values to the
 * model, and DisAppear withdraws the buffs before the base does its part.
 */
namespace Game;

/// <summary>A world object that behaves and moves; what it can be told to do is in Character.Behaviour.cs.</summary>
public partial class Character : QVGameObject
{
    /// <summary>World units a second; also the speed at which the run animation plays at its own pace.</summary>
    public const float DEFAULT_RUN_SPEED = 7.2f;

    /// <summary>
    /// One model id for each source, indexed by EModelCtrlType; 0 means that the source has none.
    /// </summary>
    private readonly uint[] m_ModelIdArr = new uint[(int)EModelCtrlType.eModelCtrl_End];
    private CharacterSignal? m_characterSignals;
    private EModelCtrlType m_eCurModelType = EModelCtrlType.eModelCtrl_Original;

    public Character(uint id) : base(id)
    {
        ObjectType = EObjectType.Character;
        // Has to precede the Speed assignment, whose setter calls Tell on the state machine. The
        // first state is entered here while buffGroup is still null, so its entry must not touch
        // the buffs.
        initBehaviourSM();
        buffGroup = new BuffGroup(this);
        Speed = DEFAULT_RUN_SPEED;
    }

    public override AttrGameObject objAttr => Attributes<AttrCharacter>();

    public override QVGameObjectSignal signals => m_characterSignals ??= new CharacterSignal();

    public BuffGroup buffGroup { get; set; }

    public BuffSignal buffSignal { get; } = new();

    /// <summary>
    /// An override of objAttr has to return an AttrCharacter or a type derived from it, or this
    /// cast throws.
    /// </summary>
    public AttrCharacter m_AttrCharacter => (AttrCharacter)objAttr;

    public float Speed
    {
        get => m_AttrCharacter.Speed;
        set
        {
            var old = m_AttrCharacter.Speed;
            if (old == value)
                return;
            m_AttrCharacter.Speed = value;
            Tell(EStateEvent.esSpeed, value, old);
        }
    }

    public virtual string NickName
    {
        get => m_AttrCharacter.NickName;
        set
        {
            if (m_AttrCharacter.NickName == value)
                return;
            m_AttrCharacter.NickName = value;
            SendModelEvent(EModelEvent.evtNickName, [value]);
        }
    }

    public byte Sex
    {
        get => m_AttrCharacter.Sex;
        set => m_AttrCharacter.Sex = value;
    }

    /// <summary>Held between 0 and <see cref="MaxHp"/>; a value below 0 kills.</summary>
    public int Hp
    {
        get => m_AttrCharacter.Hp;
        set
        {
            if (m_AttrCharacter.Hp == value)
                return;
            // Set MaxHp first, because the limit is the one in force now: with MaxHp 100, 150 is
            // stored as 100 and -20 as 0. Storing comes before the death calls, so they already
            // read 0.
            m_AttrCharacter.Hp = value < 0 ? 0 : Math.Min(value, MaxHp);
            if (value < 0)
            {
                buffGroup.OnDead();
                OnDead();
            }
            SendModelEvent(EModelEvent.evtHp, [Hp]);
            DispatchAtt(EAttrObjects.Hp, Hp);
        }
    }

    public int MaxHp
    {
        get => m_AttrCharacter.MaxHp;
        set
        {
            if (m_AttrCharacter.MaxHp == value)
                return;
            m_AttrCharacter.MaxHp = value;
            DispatchAtt(EAttrObjects.MaxHp, value);
            SendModelEvent(EModelEvent.evtMaxHp, [value]);
        }
    }

    public bool IsDead => Hp <= 0;

    public virtual int Level
    {
        // Only a boxed int counts: an absent key gives 0, and a level stored as a uint 5 would
        // read as 0 too.
        get => DynGet((int)EAttrObjects.Level) as int? ?? 0;
        set
        {
            if (Level != value)
                DynSet((int)EAttrObjects.Level, value);
        }
    }

    public virtual uint ArmourItemID
    {
        get => m_AttrCharacter.ArmourItemID;
        set => m_AttrCharacter.ArmourItemID = value;
    }

    public virtual uint FashionId
    {
        get => m_AttrCharacter.FashionId;
        set => m_AttrCharacter.FashionId = value;
    }

    public uint WeaponModelId
    {
        get => m_AttrCharacter.WeaponModelID;
        set
        {
            if (m_AttrCharacter.WeaponModelID == value)
                return;
            m_AttrCharacter.WeaponModelID = value;
            SendModelEvent(EModelEvent.evtWeaponId, [value]);
            // Listeners find this under the WeaponItemID key, though the value sent is the model
            // id.
            DispatchAtt(EAttrObjects.WeaponItemID, value);
        }
    }

    public uint HeadModelId
    {
        get => m_AttrCharacter.HeadModelID;
        set
        {
            if (m_AttrCharacter.HeadModelID == value)
                return;
            m_AttrCharacter.HeadModelID = value;
            SendModelEvent(EModelEvent.evtHeadId, [value]);
        }
    }

    /// <summary>Six hexadecimal digits.</summary>
    public string TeamColor
    {
        get => m_AttrCharacter.TeamColor;
        set => m_AttrCharacter.TeamColor = value;
    }

    /// <summary>An attribute that only the server and scripts know, by its key; 0 when absent.</summary>
    public object? DynGet(int key) => objAttr.Get(key, 0);

    public void DynSet(int key, object? value) => objAttr.Set(key, value);

    /// <summary>Sets the model of one source. The strongest source that has a model shows it.</summary>
    public void SetModel(EModelCtrlType layer, uint modelId)
    {
        if (layer is < 0 or >= EModelCtrlType.eModelCtrl_End || m_ModelIdArr[(int)layer] == modelId)
            return;
        m_ModelIdArr[(int)layer] = modelId;
        // A weaker source is only remembered. With armour (2) shown, setting the original (3) to
        // 100 stops here; clearing armour later passes, and the search below finds 100 in slot 3.
        if (layer > m_eCurModelType || layer < m_eCurModelType && modelId == 0)
            return;
        // Starting at this layer is enough, since the slots of stronger sources are empty when the
        // code gets here.
        var shown = Array.FindIndex(m_ModelIdArr, (int)layer, static id => id != 0);
        if (shown < 0)
            return;
        m_eCurModelType = (EModelCtrlType)shown;
        ModelId = m_ModelIdArr[shown];
    }

    public static Character Create(uint id) => new(id);

    public override void Breathe()
    {
        base.Breathe();
        m_BehaviourSM.Breathe();
        buffGroup.Breathe();
    }

    public override void OnLevelLoaded(uint levelId) => Tell(EStateEvent.esLevelLoaded, levelId);

    public override void Appear()
    {
        if (IsAppear)
            return;
        base.Appear();
        // The setters speak only on a change, so values set before appearing are sent again here.
        SendModelEvent(EModelEvent.evtNickName, [NickName]);
        SendModelEvent(EModelEvent.evtHp, [Hp]);
        SendModelEvent(EModelEvent.evtMaxHp, [MaxHp]);
        ((CharStateBase)m_BehaviourSM.CurrentState).OnAppear();
        buffGroup.Appear();
        // Appearing resets the speed: an earlier 5 becomes 7.2 and the state is told, while 7.2
        // passes silently.
        Speed = DEFAULT_RUN_SPEED;
    }

    public override void DisAppear()
    {
        // Before the model lets go of them: it does so at full size, and who leaves a battle has shrunk.
        buffGroup.Disappear();
        base.DisAppear();
    }

    public virtual void OnDead()
    {
    }
}
