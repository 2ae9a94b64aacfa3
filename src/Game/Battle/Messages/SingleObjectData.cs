/*
 * Holds one combatant's state between the message and the battle. Read takes the fields off the
 * buffer in wire order, then the statuses, then the skills, and the team's own Read sets belongObj
 * and adds the result to its list. CopyTo serves the copying of a whole team, which afterwards
 * shifts idRole, adds skill copies and sets belongObj itself. ToString leaves the skills out,
 * while ToSaveString includes them.
 */
namespace Game;

/// <summary>One combatant of a team as the game server sends it.</summary>
public class SingleObjectData
{
    public uint idRole;
    public string nickName = "";
    public uint idEudemon;
    public uint idEudType;
    public uint dwLookFace;
    public EBattleGroupType groupType;
    public byte ucPosition;
    public uint dwCurLife;
    public uint dwMaxLife;
    public ushort usLevel;
    public uint dwFruit;
    public uint dwEquip;
    public uint idMegaType;
    public uint MegaLookFace;
    public string MegaName = "";
    public uint dwMegaMaxLife;
    public byte ucMegaFlag;
    public uint dwAbility;
    public uint dwMegaAbility;
    public byte ucInitStatusAmount;
    public List<SC_BattleStatuData> idStatusTypes = [];
    /// <summary>
    /// Null after Read and untouched by CopyTo; the team that takes the combatant in sets it.
    /// </summary>
    public SC_SingleBattleObjectData? belongObj;

    /// <summary>It was on stage before the line broke, which the server doesn't say.</summary>
    public bool HasBeenSeen { get; set; }

    /// <summary>The skills by their place in the message, whatever their ids are.</summary>
    public SortedDictionary<uint, SC_BattleMagicData> tMagicInfo = [];

    public static SingleObjectData Read(ByteBuffer body)
    {
        // Initializers run in the order written, so this order is the wire layout: moving, adding
        // or dropping a read shifts every value after it.
        var data = new SingleObjectData
        {
            idRole = body.readUint(),
            nickName = body.readString(),
            idEudemon = body.readUint(),
            idEudType = body.readUint(),
            dwLookFace = body.readUint(),
            groupType = (EBattleGroupType)SC_MatchData.GroupOf(body.readByte()),
            ucPosition = body.readByte(),
            dwCurLife = body.readUint(),
            dwMaxLife = body.readUint(),
            usLevel = body.readUShort(),
            dwFruit = body.readUint(),
            dwEquip = body.readUint(),
            idMegaType = body.readUint(),
            MegaLookFace = body.readUint(),
            MegaName = body.readString(),
            dwMegaMaxLife = body.readUint(),
            ucMegaFlag = body.readByte(),
            dwAbility = body.readUint(),
            dwMegaAbility = body.readUint(),
            ucInitStatusAmount = body.readByte(),
        };
        // The count was the last byte read above, and the statuses follow it directly, so they
        // must be consumed before the skill count.
        for (var i = 0; i < data.ucInitStatusAmount; i++)
            data.idStatusTypes.Add(SC_BattleStatuData.Read(body));
        // Three skills get the keys 0, 1 and 2. Keying by position lets two skills with the same
        // id stand side by side, where Add would throw on a repeated key.
        var skills = body.readByte();
        for (uint i = 0; i < skills; i++)
            data.tMagicInfo.Add(i, SC_BattleMagicData.Read(body));
        return data;
    }

    /// <summary>Copies all values but fruit and equipment; team and skills stay the other's own.</summary>
    public void CopyTo(SingleObjectData other)
    {
        // Copied unchanged here; the team's CopyTo adds its offset afterwards, so 7 becomes 207
        // for a team whose pos is 2.
        other.idRole = idRole;
        other.nickName = nickName;
        other.idEudemon = idEudemon;
        other.idEudType = idEudType;
        other.dwLookFace = dwLookFace;
        other.groupType = groupType;
        other.ucPosition = ucPosition;
        other.dwCurLife = dwCurLife;
        other.dwMaxLife = dwMaxLife;
        other.usLevel = usLevel;
        other.idMegaType = idMegaType;
        other.MegaLookFace = MegaLookFace;
        other.MegaName = MegaName;
        other.dwMegaMaxLife = dwMegaMaxLife;
        other.ucMegaFlag = ucMegaFlag;
        other.dwAbility = dwAbility;
        other.dwMegaAbility = dwMegaAbility;
        other.ucInitStatusAmount = ucInitStatusAmount;
        // Each status gets an object of its own. They are appended, so the other must start with
        // an empty list for its copied ucInitStatusAmount to match.
        foreach (var status in idStatusTypes)
        {
            var copy = new SC_BattleStatuData();
            status.CopyTo(copy);
            other.idStatusTypes.Add(copy);
        }
    }

    public override string ToString() =>
        $"idRole:{idRole} nickName:{nickName} idEudemon:{idEudemon} idEudType:{idEudType} dwLookFace:{dwLookFace} groupType{groupType}"
        + $" ucPosition:{ucPosition} dwCurLife:{dwCurLife} dwMaxLife:{dwMaxLife} usLevel:{usLevel} idMegaType:{idMegaType}"
        + $" MegaLookFace:{MegaLookFace} MegaName:{MegaName} dwMegaMaxLife:{dwMegaMaxLife} ucMegaFlag:{ucMegaFlag}"
        + $" ucInitStatusAmount:{ucInitStatusAmount}" + string.Concat(idStatusTypes.Select(static status => $" idStatusType:{status}"));

    /// <summary>
    /// The status count saved is ucInitStatusAmount, not the list's length, so the two must agree;
    /// the skill count comes from the dictionary itself. Fruit and equipment are not saved.
    /// </summary>
    public string ToSaveString() =>
        BattleText.Save(idRole, nickName, idEudemon, idEudType, dwLookFace, (uint)groupType, ucPosition, dwCurLife, dwMaxLife, usLevel)
        + BattleText.Save(idMegaType, MegaLookFace, MegaName, dwMegaMaxLife, ucMegaFlag, dwAbility, dwMegaAbility, ucInitStatusAmount)
        + string.Concat(idStatusTypes.Select(static status => status.ToSaveString()))
        + BattleText.Save(tMagicInfo.Count) + string.Concat(tMagicInfo.Values.Select(static skill => skill.ToSaveString()));
}
