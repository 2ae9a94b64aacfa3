using System.Globalization;

namespace Game;

/// <summary>A command with its sub-command, if it has one; its text is the key of request tables.</summary>
public readonly struct NetHead(ushort command, int smallCmd = -1)
{
    public ushort Command { get; } = command;

    /// <summary>Negative when there is no sub-command.</summary>
    public int SmallCmd { get; } = smallCmd;

    public bool Matches(int command, int smallCmd) =>
        Command == command && (SmallCmd == smallCmd || SmallCmd < 0 && smallCmd < 0);

    public override string ToString() => ToString(Command, SmallCmd);

    public static string ToString(int command, int smallCmd) => smallCmd < 0
        ? command.ToString(CultureInfo.InvariantCulture)
        : string.Create(CultureInfo.InvariantCulture, $"{command}_{smallCmd}");
}
