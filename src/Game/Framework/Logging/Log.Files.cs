using System.Globalization;

namespace Game;

// What reaches the disk: a folder for each day, and in it a file for each log system.
public static partial class Log
{
    private const int DaysKept = 7;

    /// <summary>Appends the buffered lines of the output systems to today's files and empties those buffers.</summary>
    public static void OutputLog()
    {
        lock (gate)
        {
            HasUnsavedError = false;
            if (!m_device.HasFlag(LogOutdevice.eLocal) || m_logPath == "")
                return;
            var folder = m_logPath + "/" + TimeUtils.DateTime2DateStr(TimeUtils.LocalNow);
            foreach (var system in m_outputSystem)
            {
                if (!m_logs.TryGetValue(system, out var buffer) || buffer.Count == 0)
                    continue;
                if (!Directory.Exists(folder))
                {
                    Directory.CreateDirectory(folder);
                    RemoveOldDays();
                }
                var file = $"{folder}/{system}.log";
                File.AppendAllLines(file, buffer.Select(line => line.ToString()));
                buffer.Clear();
                SafeFile.DropOldLines(file);
            }
        }
    }

    private static void RemoveOldDays()
    {
        var oldest = TimeUtils.LocalNow.Date.AddDays(-DaysKept);
        foreach (var folder in Directory.GetDirectories(m_logPath))
        {
            // Crashes lie here, too.
            if (DateTime.TryParseExact(Path.GetFileName(folder), "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) && day < oldest)
                SafeFile.RemoveFolder(folder);
        }
    }
}
