/*
 * Read takes the body in its fixed order and keeps the effects in lists beside the action. Split
 * then attaches these lists to the action itself and returns what is to be shown. Effects to be
 * added, such as a skill's own line, must therefore go into the lists between the two calls, and
 * Split is meant to run once.
 */
namespace Game;

/// <summary>An action as message 1042 carries it: its results before, during, hit by hit, and after.</summary>
internal sealed class BattleActionMessage
{
    public SC_SingleBattleAction Action { get; private init; } = new();

    public List<PB_One_EffectData> Pre { get; private init; } = [];

    public List<PB_One_EffectData> Start { get; private init; } = [];

    public List<List<PB_One_EffectData>> Hits { get; } = [];

    public List<PB_One_EffectData> End { get; private set; } = [];

    private bool IsUse => (BATTLE_ACTION)Action.nAction is BATTLE_ACTION.BATTLE_ACTION_SKILL or BATTLE_ACTION.BATTLE_ACTION_CATCH;

    /// <summary>Reads what follows the round and the kind.</summary>
    public static BattleActionMessage Read(ByteBuffer body, byte round, uint kind)
    {
        var action = new SC_SingleBattleAction { unbout = round, nAction = kind, attackID = body.readUint(), targerNum = body.readByte() };
        for (var i = 0; i < action.targerNum; i++)
        {
            var target = body.readUint();
            // A repeated id is read but kept once, while targerNum stays as sent: 7, 7, 9 gives a
            // count of 3 and two targets.
            if (!action.targers.Contains(target))
                action.targers.Add(target);
        }
        action.magic = body.readUint();
        var message = new BattleActionMessage { Action = action, Pre = PB_One_EffectData.ReadList(body), Start = PB_One_EffectData.ReadList(body) };
        action.doubleHitTimes = body.readByte();
        for (var i = 0; i < action.doubleHitTimes; i++)
            message.Hits.Add(PB_One_EffectData.ReadList(body));
        message.End = PB_One_EffectData.ReadList(body);
        return message;
    }

    /// <summary>The actions to show. A use that hits several times becomes one for each hit; anything else stays whole.</summary>
    public List<SC_SingleBattleAction> Split()
    {
        Action.AttachToPre(Pre);
        Action.AttachToStart(Start);
        // Without a split, all hits go to the start of the one action, however many there are.
        if (!IsUse || Hits.Count < 2)
        {
            Action.AttachToStart(Hits);
            Action.AttachToEnd(End);
            return [Action];
        }
        // ToList makes all clones before the loop attaches any hit, so no clone takes over the
        // first hit's effects. With three hits the action itself gets index 1 and its clones 2 and
        // 3; the end effects go to the last alone.
        var parts = Hits.Select((_, index) => index == 0 ? Action : Action.Clone()).ToList();
        for (var i = 0; i < parts.Count; i++)
        {
            parts[i].AttachToStart(Hits[i]);
            parts[i].doubleHitIndex = (byte)(i + 1);
        }
        parts[^1].AttachToEnd(End);
        return parts;
    }

    public override string ToString() =>
        $"{Action}:\n  pre:{Text(Pre)} \n  start:{Text(Start)}\n  loop:{string.Concat(Hits.Select(static hit => Text(hit) + " "))}\n  end:{Text(End)}";

    private static string Text(List<PB_One_EffectData> effects) => string.Concat(effects.Select(static effect => effect + " "));
}
