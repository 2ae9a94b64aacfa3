namespace Game;

/// <summary>Kinds of actions and orders. An action of any other kind settles statuses.</summary>
public enum BATTLE_ACTION
{
    BATTLE_ACTION_IDLE = 0,
    BATTLE_ACTION_SKILL = 1,
    BATTLE_ACTION_CALLOUT = 2,

    /// <summary>An item is used on the enemy; its type stands where a skill's would.</summary>
    BATTLE_ACTION_CATCH = 3,
}
