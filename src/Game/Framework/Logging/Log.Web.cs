using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Game;

// What reaches the log endpoint: engine messages are cached in a file, and the next start uploads them.
public static partial class Log
{
    public static string game_id = "8";
    public static int client_version;
    public static int source_client;

    /// <summary>1 uploads compressed text; also sent as the record's status.</summary>
    public static byte infoStutas = 1;

    /// <summary>The cache file takes no further message once it has this many bytes.</summary>
    public static int logFileMaxSize = 307200;

    /// <summary>The text read from the cache file, waiting for its upload.</summary>
    public static string sendStrInfo = "";

    private static readonly Lock cacheGate = new();
    private static readonly List<string> m_filterHold = [];
    private static string m_webPath = "";

    /// <summary>Whether captured engine messages go to the cache file.</summary>
    public static bool bAutoSendLog { get; set; }

    /// <summary>Kept for scripts; the logger itself does not read it.</summary>
    public static int uSendLogDueTime { get; set; } = 300000;

    public static void AddFilterKeyword(string keyword)
    {
        lock (cacheGate)
        {
            if (!m_filterHold.Contains(keyword))
                m_filterHold.Add(keyword);
        }
    }

    public static bool IsContainFilterKeyword(string text)
    {
        lock (cacheGate)
            return m_filterHold.Exists(text.Contains);
    }

    public static void LogCallback(string condition, string stackTrace, LogKind type)
    {
        if (m_webPath == "" || !bAutoSendLog || IsContainFilterKeyword(condition))
            return;
        WriteLogMsg(Folders.Persistent + "/sendLogCache", condition + "\n" + stackTrace);
    }

    public static void WriteLogMsg(string path, string text)
    {
        lock (cacheGate)
        {
            var file = new FileInfo(PathGuard.ForWriting(path));
            if (file.Exists && file.Length >= logFileMaxSize)
                return;
            File.AppendAllText(file.FullName, text + "\n");
        }
    }

    /// <summary>Moves the file's lines into <see cref="sendStrInfo"/>, each after a line feed.</summary>
    public static void ReadLogMsg(string path)
    {
        lock (cacheGate)
        {
            path = PathGuard.ForWriting(path);
            if (!File.Exists(path))
                return;
            sendStrInfo = string.Concat(File.ReadLines(path).Select(line => "\n" + line));
            File.Delete(path);
        }
    }

    /// <summary>Posts the text to the log endpoint once; nobody waits for the answer.</summary>
    public static void SendLogMsg(string mac, string text)
    {
        if (text == "" || m_webPath == "")
            return;
        if (infoStutas != 0)
            text = Compress(text);
        var record =
            $"{{\"mac\":\"{WebText.Escape(mac)}\",\"client_version\":\"{client_version}\", \"source_client\":\"{source_client}\"," +
            $"\"game_id\":\"{WebText.Escape(game_id)}\",\"status\":\"{infoStutas}\",\"info\":\"{WebText.Escape(text)}\"}}";
        WebRequest.PostForm(m_webPath, new Dictionary<string, string>
        {
            ["data"] = Convert.ToBase64String(Encoding.UTF8.GetBytes(record)),
            ["access_token"] = mac,
        });
    }

    public static void SendWebMsg(string mac, string message)
    {
        SendLogMsg(mac, message);
        Write(LogLevel.INFO, message, null);
    }

    public static void SendWebMsg(string message) => SendWebMsg(Device.UniqueId, message);

    /// <summary>Does nothing; scripts call it.</summary>
    public static void SendLogs()
    {
    }

    public static string Compress(string text)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
            gzip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }

    public static string DeCompress(string text)
    {
        using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
        using var reader = new StreamReader(gzip, Encoding.UTF8);
        return reader.ReadToEnd();
    }

    public static string GetMD5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
