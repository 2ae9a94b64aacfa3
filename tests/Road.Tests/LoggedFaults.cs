using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Game.Road;

/// <summary>
/// The engine logs what tasks, listeners and scripts throw, and plays on. A journey must not: each such line fails it,
/// unless it has said that it expects the line. Every start is loaded anew, and so is this memory.
/// </summary>
internal static partial class LoggedFaults
{
    private static readonly ConcurrentQueue<string> faults = [];
    private static readonly ConcurrentQueue<string> expected = [];

    /// <summary>From now on a fault whose message or stack holds this text belongs to the journey.</summary>
    public static void Expect(string text) => expected.Enqueue(text);

    public static void Watch(Action journey)
    {
        EngineLog.Received += Keep;
        try
        {
            journey();
        }
        catch (Exception failure) when (!faults.IsEmpty)
        {
            // What was logged is most likely the cause.
            Assert.Fail($"{Report()}\n\nThen the journey failed: {failure}");
        }
        finally
        {
            EngineLog.Received -= Keep;
        }
        Assert.True(faults.IsEmpty, Report());
    }

    private static string Report() => "Logged during the journey: " + string.Join("\n\n", faults.Distinct().Take(5));

    private static void Keep(string message, string stack, LogKind kind)
    {
        var line = $"{message}\n{stack}";
        if ((kind == LogKind.Exception || kind == LogKind.Error && FaultAsError().IsMatch(message)) && !expected.Any(line.Contains))
            faults.Enqueue(line);
    }

    /// <summary>Some callers write what they have caught, and a script that is missing, as a plain error.</summary>
    [GeneratedRegex(@"exception|\.lua:\d+|stack traceback|Lua function .* not exists|Loader lua file failed|The timing .* does not run", RegexOptions.IgnoreCase)]
    private static partial Regex FaultAsError();
}
