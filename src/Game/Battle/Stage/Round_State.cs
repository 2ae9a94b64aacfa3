namespace Game;

/// <summary>How far a round is. It stays in process after its end, since later segments go on in it.</summary>
public enum Round_State
{
    Round_State_Begin = 0,
    Round_State_Process = 1,
    Round_State_End = 2,
    Round_State_Num = 3,
}
