namespace Game;

/// <summary>The kind of a draw as message 1708 has it.</summary>
public enum LuckyDrawServerType : byte
{
    MSG_ACQUIRE_DEMON = 0,
    MSG_ACQUIRE_SKILL = 1,
}
