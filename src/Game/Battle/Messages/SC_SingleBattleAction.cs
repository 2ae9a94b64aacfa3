namespace Game;

/// <summary>One action of a round: who acts, on whom, with what, and every effect of it.</summary>
public class SC_SingleBattleAction
{
    public byte unbout;
    public uint nAction;
    public uint attackID;

    /// <summary>Targets on the wire; the list has each of them once.</summary>
    public uint targerNum;

    public List<uint> targers = [];

    /// <summary>The skill, or the item's type.</summary>
    public uint magic;

    /// <summary>Which hit of several this is, from 1; 0 for an action that was not split.</summary>
    public byte doubleHitIndex;

    public byte doubleHitTimes;
    public List<PB_One_EffectData> preEffectData = [];
    public List<PB_One_EffectData> effectData = [];
    public List<PB_One_EffectData> endEffectData = [];

    public uint mainTargerID => targers is [var first, ..] ? first : 0;

    public void AttachToPre(List<PB_One_EffectData> list) => preEffectData.AddRange(list);

    public void AttachToStart(List<PB_One_EffectData> list) => effectData.AddRange(list);

    public void AttachToStart(List<List<PB_One_EffectData>> lists) => lists.ForEach(AttachToStart);

    public void AttachToEnd(List<PB_One_EffectData> list) => endEffectData.AddRange(list);

    /// <summary>The same act without its effects, for a further hit.</summary>
    public SC_SingleBattleAction Clone() => new()
    {
        unbout = unbout,
        nAction = nAction,
        attackID = attackID,
        targerNum = targerNum,
        targers = [.. targers],
        magic = magic,
        doubleHitTimes = doubleHitTimes,
    };

    public override string ToString() => $"unbout:{unbout}，nAction:{nAction}，attackID:{attackID},mainTargerID:{mainTargerID},magic:{magic}";

    public string ToSaveString() =>
        BattleText.Save(unbout, nAction, attackID, mainTargerID, magic) + Save(preEffectData) + Save(effectData) + Save(endEffectData);

    private static string Save(List<PB_One_EffectData> effects) =>
        BattleText.Save(effects.Count) + string.Concat(effects.Select(static effect => effect.ToSaveString()));
}
