/*
 * Holds the values of one order as plain fields and can print them for a log.
 */
namespace Game;

/// <summary>The player's order for one turn.</summary>
public class CS_EudemonOrder
{
    public int nAction;
    public byte ucBout;
    public uint idOwner;
    public uint idAtker;
    public uint idTarget;
    public uint idMagicType;
    public byte ucAutoFight;
    public byte ucMega;
    public uint idCallOutEud;

    /// <summary>
    /// This isn't an override of ToString, so string interpolation or concatenation of the object
    /// won't use it; call it by name.
    /// </summary>
    public string toString() =>
        $"nAction:{nAction}, ucBout:{ucBout}, idOwner:{idOwner}, idAtker:{idAtker}, idTarget:{idTarget}, idMagicType:{idMagicType}, "
        + $"ucAutoFight:{ucAutoFight},ucMega:{ucMega},idCallOutEud:{idCallOutEud}";
}
