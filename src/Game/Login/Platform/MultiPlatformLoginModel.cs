using System.Collections;
using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>The server groups of packages that can play on several, and which of them the player has chosen.</summary>
public class MultiPlatformLoginModel : QVSingleton<MultiPlatformLoginModel>
{
    internal const string FileName = "/MultiPlatformLoginSetting.xml";

    /// <summary>The player has chosen, or needn't.</summary>
    public bool isMultiPlatformChoose { get; set; }

    public XDocument? xmlDoc { get; private set; }

    public List<string> channelList { get; } = [];

    public List<MultiPlatformLoginServerItem> serverList { get; } = [];

    public string rootWriteAblePath => Folders.Persistent + FileName;

    public string rootReadPath => Folders.PackagedUrl + FileName;

    public IEnumerator ReadXmlSetting()
    {
        channelList.Clear();
        serverList.Clear();
        string? packaged = null;
        if (!File.Exists(rootWriteAblePath))
        {
            var request = WebRequest.Get(rootReadPath);
            yield return request;
            // A package without groups has no such file.
            if (request.Error != null)
            {
                Log.Write(LogLevel.INFO, "MultiPlatformLoginSetting Init Fail", []);
                yield break;
            }
            packaged = request.Text;
            if (SettingsFile.Save(rootWriteAblePath, packaged) is { } refusal)
                Log.Write(LogLevel.ERROR, "MultiPlatformLoginSetting can't be saved yet: {0}", [refusal]);
        }
        try
        {
            xmlDoc = ClientXml.Parse(packaged ?? File.ReadAllText(rootWriteAblePath), out var problem) ?? throw new XmlException(problem);
            foreach (var channel in xmlDoc.Root!.Element("ChannelSetting")?.Elements() ?? [])
                channelList.Add(Text(channel, "ChannelId"));
            foreach (var group in xmlDoc.Root!.Element("ServerSetting")?.Elements() ?? [])
            {
                serverList.Add(new MultiPlatformLoginServerItem(int.Parse(Text(group, "Index")), Text(group, "Name"),
                    int.Parse(Text(group, "Status")), Text(group, "UpdateServer"), Text(group, "LoginServer")));
            }
        }
        catch (Exception fault) when (fault is XmlException or FormatException or OverflowException or IOException)
        {
            Log.Write(LogLevel.ERROR, "MultiPlatformLoginSetting Init Fail {0}", [fault.Message]);
        }
    }

    public void WriteXmlSetting()
    {
        xmlDoc = new XDocument(new XElement("Setting",
            new XElement("ChannelSetting", channelList.Select(static channel => new XElement("Channel", new XAttribute("ChannelId", channel)))),
            new XElement("ServerSetting", serverList.Select(static group => new XElement("ServerInfo",
                new XAttribute("Index", group.channelIndex), new XAttribute("Name", group.channelName), new XAttribute("Status", group.channelStatus),
                new XAttribute("UpdateServer", group.updateServer), new XAttribute("LoginServer", group.loginServer))))));
        ClientXml.Save(xmlDoc, rootWriteAblePath);
    }

    public bool isMultiLoginChannel(string channel) => channelList.Contains(channel);

    public bool isShowMultiLoginChannelView(string channel) => isMultiLoginChannel(channel) && getOpenedServerItem() is null;

    public List<MultiPlatformLoginServerItem> getServerList() => serverList;

    public MultiPlatformLoginServerItem? getOpenedServerItem() => serverList.Find(static group => group.channelStatus == 1);

    public void UpdateServerStatus(int index)
    {
        foreach (var group in serverList)
            group.channelStatus = group.channelIndex == index ? 1 : 0;
        WriteXmlSetting();
    }

    private static string Text(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value ?? throw new FormatException($"<{element.Name}> lacks \"{attribute}\"");
}
