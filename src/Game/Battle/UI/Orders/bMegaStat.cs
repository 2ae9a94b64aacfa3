namespace Game;

/// <summary>How far a combatant is from its mega form.</summary>
public enum bMegaStat : byte
{
    NotEnableActive = 0,
    EnableActive = 1,
    ReadyActive = 2,
    ActiveIng = 3,
    Actived = 4,
    LimitActive = 5,
}
