namespace Game;

/// <summary>Commands of the messages that tell of a battle.</summary>
internal static class BattleCommand
{
    public const ushort Phase = 1041;
    public const ushort Action = 1042;
    public const ushort Tip = 1044;
    public const ushort Match = 1148;
    public const ushort Teams = 1310;

    public static bool Contains(ushort command) => command is Phase or Action or Tip or Match or Teams;
}
