using System.Collections;
using System.Xml.Linq;

namespace Game;

/// <summary>Every account of the platform that has signed in on this device, the latest one last, in a file that outlives the run.</summary>
public class XKLoginHistory
{
    public const string FileName = "/XKPlayers.xml";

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
        if (!m_isXMLLoad)
        {
            m_isXMLLoad = true;
            history.Clear();
            Read();
        }
        yield return 0;
    }

    /// <summary>Reads the file anew.</summary>
    public void Parse()
    {
        m_isXMLLoad = false;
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
        if (history.Remove(account))
            Keep();
    }

    /// <summary>The latest account has signed out.</summary>
    public void ExitLastUser()
    {
        if (GetLastUser() is not { } last)
            return;
        last.SetLoginStatus(XKLoginStatus.kExit);
        Keep();
    }

    public void Record() => ClientXml.Save(
        new XDocument(new XElement("players", history.Values.Select(static info =>
            new XElement("player", StoredLogin.Write(info).Select(static text => new XAttribute(text.Key, text.Value)))))),
        FilePath);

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

    /// <summary>What can't be read is left out. The file as it was stays beside the one that is written next.</summary>
    private void Read()
    {
        try
        {
            if (!File.Exists(FilePath))
                return;
            var players = ClientXml.Parse(File.ReadAllText(FilePath), out _)?.Element("players")?.Elements();
            var records = players?.Select(static player => StoredLogin.Read(name => player.Attribute(name)?.Value)).ToList();
            foreach (var info in records ?? [])
            {
                if (info != null)
                    Append(info);
            }
            if (records?.Contains(null) == false)
                return;
            SafeFile.Copy(FilePath, FilePath + ".damaged");
            Log.Write(LogLevel.ERROR, "The login history can't be read whole; {0}.damaged keeps it", [Path.GetFileName(FilePath)]);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.ERROR, "The login history can't be read: {0}", [fault.Message]);
        }
    }
}
