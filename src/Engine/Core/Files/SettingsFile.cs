using System.Text;

namespace Engine;

/// <summary>
/// Writes small files that are the player's own and must reach the disk in the end. What a full one refuses is tried again
/// until it has room.
/// </summary>
public static class SettingsFile
{
    private const double SecondsBetweenAttempts = 10;

    private static readonly Dictionary<string, string> waiting = [];
    private static double nextAttempt;

    /// <summary>Null when it is stored; otherwise the reason why that has to wait.</summary>
    public static string? Save(string path, string text)
    {
        lock (waiting)
        {
            try
            {
                SafeFile.WriteAllBytes(path, Encoding.UTF8.GetBytes(text), isPrivate: true);
                waiting.Remove(path);
                return null;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                waiting[path] = text;
                return fault.Message;
            }
        }
    }

    /// <summary>Tries again what waits.</summary>
    internal static void SaveWaiting()
    {
        lock (waiting)
        {
            foreach (var (path, text) in waiting.ToArray())
                Save(path, text);
        }
    }

    internal static void Step()
    {
        if (waiting.Count == 0 || Clock.UnscaledNow < nextAttempt)
            return;
        nextAttempt = Clock.UnscaledNow + SecondsBetweenAttempts;
        SaveWaiting();
    }

    internal static void Reset()
    {
        lock (waiting)
            waiting.Clear();
        nextAttempt = 0;
    }
}
