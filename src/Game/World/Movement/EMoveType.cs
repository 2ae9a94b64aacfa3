namespace Game;

/// <summary>Kinds of moves, on the wire and in the move state. The client sends the first three.</summary>
public enum EMoveType
{
    eMoveType_Syn = 0,
    eMoveType_Segment = 1,
    eMoveType_Stop = 2,
    eMoveType_Stand = 3,
    eMoveType_Slide = 4,
    eMoveType_Step = 5,
}
