using System.Collections;
using System.Xml.Linq;

namespace Game;

/// <summary>Every account of the platform that has signed in on this device, the latest one last, in a file that outlives the run.</summary>
public class XKLoginHistory
{
    public const string FileName = "/XKPlayers.xml";

    // As long as it isn't, the file may hold accounts that nobody here knows of, and nothing replaces it.
    private bool m_isXMLLoad;

    /// <summary>Account names and their records, oldest first.</summary>
    public OrderedDictionary<string, XKLoginInfo> history { get; set; } = [];

    private static string FilePath => Folders.Persistent + FileName;

    /// <summary>Seals the passwords, here and in the platform layer.</summary>
    public static string GetKey() => ProtocolSettings.Current.HistoryKey;

    public int GetHistoryCount() => history.Count;

    public XKLoginInfo? GetLastUser() => history.Count == 0 ? null : history.GetAt(history.Count - 1).Value;

    /// <summary>Reads the file, once in a run.</summary>
    public IEnumerator LoadXML()
    {
        Read();
        yield return 0;
    }

    /// <summary>Reads the file anew.</summary>
    public void Parse()
    {
        m_isXMLLoad = false;
        history.Clear();
        CoroutineManager.StartCoroutine(LoadXML());
    }

    /// <summary>Makes the record the latest one of its account.</summary>
    public void AddUser(XKLoginInfo cell)
    {
        Append(cell);
        Keep();
    }

    public void RemoveUser(string account)
    {
        Read();
        if (!history.Remove(account))
            return;
        Keep();
        GameInstance.model.tarvokPlatform.cloundPlatformInfo.Forget(account);
    }

    /// <summary>The latest account has signed out.</summary>
    public void ExitLastUser()
    {
        if (GetLastUser() is not { } last)
            return;
        last.SetLoginStatus(XKLoginStatus.kExit);
        Keep();
    }

    public void Record()
    {
        Read();
        if (!m_isXMLLoad)
            return;
        var players = history.Values.Select(static info =>
            new XElement("player", StoredLogin.Write(info).Select(static text => new XAttribute(text.Key, text.Value))));
        ClientXml.Save(new XDocument(new XElement("players", players)), FilePath);
    }

    private void Keep()
    {
        Record();
        GameInstance.model.tarvokPlatform.cloundPlatformInfo.RecordCloundPlatformInfo();
    }

    private void Append(XKLoginInfo info)
    {
        history.Remove(info.account);
        history.Add(info.account, info);
    }

    /// <summary>Takes the file's accounts in, once in a run; those that have signed in meanwhile are later ones.</summary>
    private void Read()
    {
        if (m_isXMLLoad)
            return;
        string? text;
        try
        {
            text = File.Exists(FilePath) ? File.ReadAllText(FilePath) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.ERROR, "The login history can't be read yet: {0}", [fault.Message]);
            return;
        }
        m_isXMLLoad = true;
        if (text == null)
            return;
        var later = history.Values.ToList();
        foreach (var info in ReadPlayers(text).Concat(later))
            Append(info);
    }

    /// <summary>What can't be understood is left out. The file as it was stays beside the one that is written next.</summary>
    private static IEnumerable<XKLoginInfo> ReadPlayers(string text)
    {
        var players = ClientXml.Parse(text, out _)?.Element("players")?.Elements();
        var records = players?.Select(static player => StoredLogin.Read(name => player.Attribute(name)?.Value)).ToList();
        if (records?.Contains(null) != false)
        {
            SettingsFile.Save(FilePath + ".damaged", text);
            Log.Write(LogLevel.ERROR, "The login history can't be read whole; {0}.damaged keeps it", [Path.GetFileName(FilePath)]);
        }
        return records?.OfType<XKLoginInfo>() ?? [];
    }
}
