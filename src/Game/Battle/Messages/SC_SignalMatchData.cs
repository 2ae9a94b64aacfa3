/*
 * Describes one participant, filled by Read for those who fight or by ReadWatched for those who
 * watch. Both turn the server's camp into a side of the stage with SC_MatchData.GroupOf, so camp 1
 * becomes 2 and camp 2 becomes 1. BattleObjectDataHandler later matches idRole with a team's owner
 * to give the team its name, model and appearance.
 */
namespace Game;

/// <summary>One participant of a match: a player, a trainer or the wild side.</summary>
public class SC_SignalMatchData
{
    public uint idRole;
    public uint dwServerid;
    public string name = "";
    public ushort usLv;
    public uint dwSocket;
    public byte ucCamp;
    public uint fram;
    public uint icon;
    public uint dwLookface;
    public byte ucAmount;
    public List<SC_SignalMatchDataEudInfo> eudInfo = [];
    public List<uint> idEudemonType = [];
    public byte ucInitStatus;
    public bool isSelf;
    public EudAppearType appearType;

    /// <summary>
    /// Leaves isSelf, appearType, dwSocket and eudInfo at their defaults, since the body doesn't
    /// hold them.
    /// </summary>
    public static SC_SignalMatchData Read(ByteBuffer body)
    {
        var participant = new SC_SignalMatchData
        {
            idRole = body.readUint(),
            dwServerid = body.readUint(),
            name = body.readString(),
            usLv = body.readUShort(),
            ucCamp = SC_MatchData.GroupOf(body.readByte()),
            icon = body.readUint(),
            fram = body.readUint(),
            dwLookface = body.readUint(),
            ucAmount = body.readByte(),
        };
        // The status byte comes after the list, so exactly ucAmount ids must be read first.
        for (var i = 0; i < participant.ucAmount; i++)
            participant.idEudemonType.Add(body.readUint());
        participant.ucInitStatus = body.readByte();
        return participant;
    }

    /// <summary>Those who watch are told less.</summary>
    public static SC_SignalMatchData ReadWatched(ByteBuffer body) => new()
    {
        idRole = body.readUint(),
        dwServerid = body.readUint(),
        name = body.readString(),
        ucCamp = SC_MatchData.GroupOf(body.readByte()),
        icon = body.readUint(),
        fram = body.readUint(),
        dwLookface = body.readUint(),
    };

    public override string ToString() =>
        $" idRole:{idRole} dwServerid:{dwServerid} name:{name} usLv:{usLv} ucCamp:{ucCamp} icon:{icon} fram:{fram} dwLookface:{dwLookface}"
        + $" ucAmount:{ucAmount}" + string.Concat(idEudemonType.Select(static id => $" ideud:{id}"))
        + $" ucInitStatus:{ucInitStatus} isSelf:{isSelf} appearType:{appearType}";

    /// <summary>
    /// ucAmount tells how many ids stand before the final status: two ids 11 and 12 with status 0
    /// give 2|11|12|0| at the end.
    /// </summary>
    public string ToSaveString() =>
        BattleText.Save(idRole, dwServerid, name, usLv, dwSocket, ucCamp, dwLookface, ucAmount)
        + string.Concat(idEudemonType.Select(static id => BattleText.Save(id))) + BattleText.Save(ucInitStatus);
}
