/*
 * Carries one status record from the message body into the battle, with a field-by-field copy and
 * a text form for saved battles. A new field has to be added to Read, CopyTo and ToSaveString
 * alike.
 */
namespace Game;

/// <summary>One status that a combatant starts with.</summary>
public class SC_BattleStatuData
{
    public uint idStatusType;
    public uint dwSort;
    public uint nAtiveBout;
    public uint nContinueBout;
    public uint nData;
    public uint idAtker;
    public uint idMagicType;
    public uint dwCalPriority;

    /// <summary>
    /// The initializers run in the order written, which is the order of the values in the body;
    /// moving one would shift all that follow.
    /// </summary>
    public static SC_BattleStatuData Read(ByteBuffer body) => new()
    {
        idStatusType = body.readUint(),
        dwSort = body.readUint(),
        nAtiveBout = body.readUint(),
        nContinueBout = body.readUint(),
        nData = body.readUint(),
        idAtker = body.readUint(),
        idMagicType = body.readUint(),
        dwCalPriority = body.readUint(),
    };

    /// <summary>
    /// Overwrites all eight fields of the other record, which stays a separate object afterwards.
    /// </summary>
    public void CopyTo(SC_BattleStatuData other)
    {
        other.idStatusType = idStatusType;
        other.dwSort = dwSort;
        other.nAtiveBout = nAtiveBout;
        other.nContinueBout = nContinueBout;
        other.nData = nData;
        other.idAtker = idAtker;
        other.idMagicType = idMagicType;
        other.dwCalPriority = dwCalPriority;
    }

    public override string ToString() => idStatusType.ToString();

    public string ToSaveString() =>
        BattleText.Save(idStatusType, dwSort, nAtiveBout, nContinueBout, nData, idAtker, idMagicType, dwCalPriority);
}
