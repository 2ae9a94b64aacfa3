namespace Game;

/// <summary>A player's character: other players, and the base of the hero.</summary>
public class Player : Character
{
    public Player(uint id) : base(id)
    {
        ObjectType = EObjectType.OtherPlayer;
    }

    /// <summary>Portrait and its frame, for scripts.</summary>
    public uint FacePhoto { get; set; }

    public uint FaceFrame { get; set; }

    public override AttrGameObject objAttr => Attributes<AttrPlayer>();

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
}
