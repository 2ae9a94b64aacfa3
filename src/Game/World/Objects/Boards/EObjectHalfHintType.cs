namespace Game;

/// <summary>Short hints at half the height of an object.</summary>
public enum EObjectHalfHintType
{
    eHalfHint_Up = 0,
    eHalfHint_Down = 1,
    eHalfHint_Count = 2,
}
