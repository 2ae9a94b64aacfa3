namespace Game;

/// <summary>Builds the player's orders. Without somebody to act or to act upon there is none.</summary>
public static class FightOrders
{
    /// <summary>The skill of a creature that can use no other.</summary>
    public const uint LastSkill = 1106401;

    private const int Skill = 1;
    private const int Item = 3;
    private const byte ReadyForMegaForm = 2;

    private static BattleModel battle => GameInstance.model.battle;

    private static BattleDisplayerMgr stage => BattleDisplayerMgr.instance;

    public static BattleCharacter? Own => battle.GetHeroPos() is { } place ? stage.GetBattleObject(place) : null;

    public static BattleCharacter? Enemy => stage.GetBattleObject(battle.GetEnemyGroup(), battle.DefaultPos);

    /// <summary>Somebody stands on the middle place of each side, as always when one fights one.</summary>
    public static bool AreMiddlesTaken => Friend != null && Enemy != null;

    private static BattleCharacter? Friend => stage.GetBattleObject(battle.GetHeroGroup(), battle.DefaultPos);

    private static BattleCharacter? FirstEnemy => Enumerable.Range(BattleDefine.BATTLE_MAGIC_POS + 1, BattleDefine.BATTLE_POS_COUNT - 1)
        .Select(static place => stage.GetBattleObject(battle.GetEnemyGroup(), (uint)place)).FirstOrDefault(static enemy => enemy != null);

    public static void UseSkill(uint skill)
    {
        if (Make(Skill, Friend, skill) is not var (order, attacker))
            return;
        order.ucMega = (byte)(attacker is { mMegaIDType: not 0, MegaStat: ReadyForMegaForm } ? 1 : 0);
        GameClient.SendEudemonOrder(order);
    }

    public static void UseItem(uint item)
    {
        if (Make(Item, Own, item) is var (order, _))
            GameClient.SendEudemonOrder(order);
    }

    private static (CS_EudemonOrder Order, BattleCharacter Attacker)? Make(int action, BattleCharacter? attacker, uint what)
    {
        var target = Enemy;
        // Among several teams a middle place may be empty.
        if (attacker is null || target is null)
            (attacker, target) = (Own, FirstEnemy);
        if (battle.IsWatch || attacker is null || target is null)
            return null;
        return (new CS_EudemonOrder
        {
            nAction = action,
            ucBout = (byte)battle.curRoundID,
            idOwner = battle.cacheBattleObject.heroId,
            idAtker = attacker.ID,
            idTarget = target.ID,
            idMagicType = what,
        }, attacker);
    }
}
