/*
 * Holds a player's state and turns changes and server messages into events and movement. The
 * values live in attrPlayer; the setters that notify compare first, so setting an equal value
 * sends nothing, then store, then tell the model or the attribute listeners. SendModelEvent works
 * without a model, and Appear sends weapon, colour and head once there is one. Server moves end in
 * SegmentMoveTo or StopAt, while clicks and disappearing are announced on the object manager's
 * signals.
 */
namespace Game;

/// <summary>A player's character: other players, and the base of the hero.</summary>
public class Player : Character
{
    /// <summary>Shown around a player who is touched.</summary>
    public const uint SelectEffect = 1000042;

    /// <summary>How far a player may be from where the server has him before he is put right.</summary>
    private const float LargestError = 2;

    public Player(uint id) : base(id)
    {
        ObjectType = EObjectType.OtherPlayer;
    }

    /// <summary>Portrait and its frame, for scripts.</summary>
    public uint FacePhoto { get; set; }

    public uint FaceFrame { get; set; }

    public override AttrGameObject objAttr => Attributes<AttrPlayer>();

    /// <summary>
    /// The cast holds because objAttr is made as AttrPlayer; an override in a derived class must
    /// return that type or one derived from it.
    /// </summary>
    public AttrPlayer attrPlayer => (AttrPlayer)objAttr;

    public uint UColor
    {
        get => attrPlayer.UColor;
        set
        {
            if (attrPlayer.UColor == value)
                return;
            attrPlayer.UColor = value;
            SendModelEvent(EModelEvent.evtUColor, [value]);
        }
    }

    public uint ClassLevel
    {
        get => attrPlayer.ClassLevel;
        set => attrPlayer.ClassLevel = value;
    }

    public ushort MountIndex
    {
        get => attrPlayer.MountIndex;
        set
        {
            if (attrPlayer.MountIndex == value)
                return;
            attrPlayer.MountIndex = value;
            // OnMainModelLoaded sends the index again, so a mount set while off screen still
            // reaches the model.
            SendModelEvent(EModelEvent.evtMountIndex, [value]);
        }
    }

    public virtual int Profession
    {
        get => attrPlayer.Profession;
        set
        {
            if (attrPlayer.Profession == value)
                return;
            attrPlayer.Profession = value;
            DispatchAtt(EAttrObjects.Profession, value);
        }
    }

    public uint WeaponItemID
    {
        get => attrPlayer.WeaponItemID;
        set => attrPlayer.WeaponItemID = value;
    }

    /// <summary>0 shows the outfit, if the player wears one; any other value shows the armour.</summary>
    public uint ShowFashion
    {
        get => attrPlayer.ShowFashion;
        set
        {
            if (attrPlayer.ShowFashion == value)
                return;
            attrPlayer.ShowFashion = value;
            // The chosen id is handed back to its property: with ShowFashion 0 and FashionId 7 the
            // outfit is set; with 0 and no outfit, or with 1, the armour.
            if (value == 0 && FashionId != 0)
                FashionId = attrPlayer.FashionId;
            else
                ArmourItemID = attrPlayer.ArmourItemID;
        }
    }

    /// <summary>The creature that follows this player, 0 for none.</summary>
    public uint idFollowEudemon
    {
        get => attrPlayer.idFollowEudemon;
        set => attrPlayer.idFollowEudemon = value;
    }

    /// <summary>A second follower, set by scripts.</summary>
    public uint idFollowVexil
    {
        get => attrPlayer.idFollowVexil;
        set => attrPlayer.idFollowVexil = value;
    }

    public uint KeepEffect
    {
        get => attrPlayer.KeepEffect;
        set => attrPlayer.KeepEffect = value;
    }

    public override void Appear()
    {
        // The base method has this check as well, but without it here the three events below would
        // go out again to a model that already has them.
        if (IsAppear)
            return;
        base.Appear();
        // Sent after base.Appear, which creates the model; earlier they would only be stored.
        SendModelEvent(EModelEvent.evtWeaponId, [WeaponModelId]);
        SendModelEvent(EModelEvent.evtUColor, [UColor]);
        SendModelEvent(EModelEvent.evtHeadId, [HeadModelId]);
    }

    public override void DisAppear()
    {
        base.DisAppear();
        // Goes out even when there was no model to drop, so listeners may hear it for a player
        // already off screen.
        GameInstance.objectManager.signals.DisAppear.Dispatch(this);
    }

    public override void OnModelLoaded()
    {
        base.OnModelLoaded();
        if (ObjectModel is not { } model)
        {
            Log.Write(LogLevel.ERROR, "Player ID:{0} OnModelLoaded ObjectModel null", [ID]);
            return;
        }
        model.AddBehaviourListener(EBehaviourType.e_BehaviourType_OtherPlayer, this);
    }

    public override void OnMountModelLoaded()
    {
        base.OnMountModelLoaded();
        if (ObjectModel is { } model)
            model.AddMountBehaviourListener(EBehaviourType.e_BehaviourType_OtherPlayer, this);
        else
            Log.Write(LogLevel.ERROR, "Player ID:{0} OnMountModelLoaded ObjectModel null", [ID]);
    }

    public override void QVOnMouseDown(int mouseCode, Vector3 clickPoint)
    {
        GameInstance.objectManager.signals.Down.Dispatch(this);
        // QVOnCancelSelect sends the same event with false to undo this.
        SendModelEvent(EModelEvent.evtSelect, [SelectEffect, true]);
    }

    public void StartSit() => Tell(EStateEvent.esSit);

    public void EndSit() => Tell(EStateEvent.esCancelSit);

    // ---- what the server tells of his ways ----

    public void On_SC_StartMove(SC_StartMove move)
    {
        var place = QVScene.PlaceOf(move.PosX, move.PosZ);
        // Other move types are ignored.
        switch ((EMoveType)move.MoveType)
        {
            case EMoveType.eMoveType_Stop:
                StopAt(place);
                break;
            case EMoveType.eMoveType_Segment:
                SegmentMoveTo(place, Speed, null, EAnimName.Run);
                break;
        }
    }

    public void On_SC_StopMove(SC_StopMove move) => StopAt(QVScene.PlaceOf(move.PosX, move.PosZ));

    /// <summary>Small errors stay: a jerk shows more than they do.</summary>
    private void StopAt(Vector3 place)
    {
        // Height doesn't count: 1.5 away the player just stops where he is, 3 away he is first put
        // on the server's place, at terrain height.
        if (!XUtil.IsTrigger(Position, place, LargestError))
        {
            GameInstance.scene.FixTerrainHeight(ref place);
            Position = place;
        }
        StopMove();
    }
}
