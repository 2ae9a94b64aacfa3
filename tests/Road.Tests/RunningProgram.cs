/*
 * Starts a child process with both output streams redirected and gathers their lines in one queue,
 * which the stream callbacks fill while the caller polls it. Await builds on Listen and turns its
 * null into a failed assertion that shows the whole output; AwaitEnd does the same for the exit
 * code. Disposing kills the process along with its children, whether or not it has finished.
 */
using System.Collections.Concurrent;
using System.Diagnostics;

namespace Game.Road;

/// <summary>A process of its own, on the real clock, and all that it has printed.</summary>
internal sealed class RunningProgram : IDisposable
{
    private readonly ConcurrentQueue<string> lines = [];
    private readonly Process process;

    public RunningProgram(string folder, string[] command, params (string Name, string? Value)[] environment)
    {
        var start = new ProcessStartInfo(command[0], command[1..]) { WorkingDirectory = folder, RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        process = Process.Start(start)!;
        process.OutputDataReceived += Keep;
        process.ErrorDataReceived += Keep;
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public int Id => process.Id;

    public bool IsRunning => !process.HasExited;

    public string Output => string.Join('\n', lines);

    /// <summary>The first line with this text; null when none has come in time, or before the end.</summary>
    public string? Listen(string text, double seconds)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            // Taken before the queue is searched, so one more search follows the end or the
            // timeout. The search begins at the oldest line and removes nothing: a line printed
            // long ago still counts.
            var isOver = process.HasExited || watch.Elapsed.TotalSeconds > seconds;
            if (process.HasExited)
                process.WaitForExit(); // for its last lines
            if (lines.FirstOrDefault(line => line.Contains(text)) is var found && (found != null || isOver))
                return found;
        }
    }

    public string Await(string text)
    {
        var line = Listen(text, 90);
        Assert.True(line != null, $"{Output}\n{process.StartInfo.FileName} did not print \"{text}\"");
        return line!;
    }

    public void AwaitEnd(int code = 0, double seconds = 90) => Assert.True(
        process.WaitForExit(TimeSpan.FromSeconds(seconds)) && process.ExitCode == code, $"{Output}\n{process.StartInfo.FileName} did not end with {code}");

    public void Dispose()
    {
        process.Kill(entireProcessTree: true);
        process.WaitForExit(TimeSpan.FromSeconds(10));
        process.Dispose();
    }

    /// <summary>
    /// The end of a stream arrives as null and is kept as an empty line.
    /// </summary>
    private void Keep(object sender, DataReceivedEventArgs line) => lines.Enqueue(line.Data ?? "");
}
