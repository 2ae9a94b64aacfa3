namespace Game;

/// <summary>One skill slot of a combatant as the game server sends it.</summary>
public class SC_BattleMagicData
{
    public uint idMagicType;
    public byte ucCurUseTimes;
    public byte ucMaxUseTimes;

    public static SC_BattleMagicData Read(ByteBuffer body) => new()
    {
        idMagicType = body.readUint(),
        ucCurUseTimes = body.readByte(),
        ucMaxUseTimes = body.readByte(),
    };

    public override string ToString() => $" idMagicType:{idMagicType} ucCurUseTimes:{ucCurUseTimes} ucMaxUseTimes:{ucMaxUseTimes}";

    public string ToSaveString() => BattleText.Save(idMagicType, ucCurUseTimes, ucMaxUseTimes);
}
