namespace Game;

/// <summary>Whether a move leads to an object or to a place.</summary>
public enum EMoveTarget_Type
{
    EMoveTarget_Object = 0,
    EMoveTarget_Pos = 1,
}
