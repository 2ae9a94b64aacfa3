using System.Globalization;

namespace Sample.Servers;

/// <summary>Every message in readable form, to compare with what the client shows. Secrets are never in it.</summary>
public sealed class Transcript(ServerOptions options)
{
    private readonly string? file = options.DataFolder == null ? null : Path.Combine(options.DataFolder, "transcript.txt");

    /// <summary>For tests. Servers that print would fill the memory with them over the days.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>The lines from one on, without their times.</summary>
    public IEnumerable<string> From(int first) => Lines.Skip(first).Select(line => line[(line.IndexOf(' ') + 1)..]);

    public void Add(string who, string what)
    {
        var line = string.Create(CultureInfo.InvariantCulture, $"{LocalServers.Now:0.000} {who} {what}");
        if (options.Prints)
            Console.WriteLine(line);
        else
            Lines.Add(line);
        if (file == null)
            return;
        Directory.CreateDirectory(options.DataFolder!);
        Disk.Write(file, () =>
        {
            File.AppendAllText(file, line + "\n");
            SafeFile.DropOldLines(file);
        });
    }
}
