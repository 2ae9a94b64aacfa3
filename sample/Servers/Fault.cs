/*
 * Reads a fault from a line of text with TryParse, and tells with Hits whether a message is the
 * one it waits for.
 */
using System.Globalization;

namespace Sample.Servers;

/// <summary>One fault, waiting for its message: "late game 1010/138 5".</summary>
public sealed record Fault(FaultKind Kind, string Server, ushort Command, int Step = -1, double Seconds = 0)
{
    public static bool TryParse(string text, out Fault fault)
    {
        fault = null!;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is not (3 or 4) || words[1] is not ("login" or "game" or "update") || !Enum.TryParse<FaultKind>(words[0], true, out var kind))
            return false;
        var message = words[2].Split('/');
        var step = -1;
        var seconds = 0.0;
        // A part that isn't there is never parsed, so "1010" alone keeps step -1 and no seconds.
        // The invariant culture makes "0.5" a half on every machine.
        if (!ushort.TryParse(message[0], CultureInfo.InvariantCulture, out var command)
            || message.Length > 1 && !int.TryParse(message[1], CultureInfo.InvariantCulture, out step)
            || words.Length > 3 && !double.TryParse(words[3], CultureInfo.InvariantCulture, out seconds))
            return false;
        fault = new Fault(kind, words[1], command, step, seconds);
        return true;
    }

    /// <summary>
    /// A negative step fits any step. Otherwise the step is looked at last, only once server and
    /// command fit.
    /// </summary>
    internal bool Hits(string server, MessageReader message) =>
        server == Server && message.Command == Command && (Step < 0 || Step == message.PeekStep());
}
