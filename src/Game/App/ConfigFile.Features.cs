using System.Collections;
using System.Xml.Linq;

namespace Game;

/// <summary>The feature switches and the texts of the update screen.</summary>
public partial class ConfigFile
{
    private const string FeatureName = "FeatureControl.xml";

    public XDocument? FeatureControlXmlDoc { get; private set; }

    /// <summary>Root of the update screen's texts.</summary>
    public XElement? UpContentNode { get; private set; }

    public IEnumerator LoadFeatureControlFile()
    {
        FeatureControlXmlDoc = ReadPersistent(FeatureName);
        if (FeatureControlXmlDoc is not null)
            yield break;
        var request = WebRequest.Get(PackagedAddress(FeatureName));
        yield return request;
        var problem = request.Error;
        FeatureControlXmlDoc = problem is null ? ClientXml.Parse(request.Text, out problem) : null;
        if (FeatureControlXmlDoc is null)
            Log.Write(LogLevel.ERROR, "配置文件FeatureControl.xml丢失{0}", [$"{request.Address} ({problem})"]);
    }

    /// <summary>A feature is on unless the file says otherwise.</summary>
    public bool IsFeatureSettingsEnable(string key) =>
        !bool.TryParse(ClientXml.Value(FeatureControlXmlDoc?.Element("FeatureControl")?.Element(key)), out var on) || on;

    public void LoadUpContentFile()
    {
        var path = $"ZLanguage/{Language}/UpdateContent";
        if (Builtin.Text(path) is not { } text)
        {
            Log.Write(LogLevel.ERROR, "The texts of the update screen are missing: {0}", [path]);
            return;
        }
        UpContentNode = ClientXml.Parse(text, out var problem)?.Element(ClientXml.Root);
        if (UpContentNode is null)
            Log.Write(LogLevel.ERROR, "{0} is damaged: {1}", [path, problem]);
    }

    /// <summary>Text number <paramref name="key"/> of the update screen; empty when there is none.</summary>
    public string GetUpContentByKey(string key) => ClientXml.Value(UpContentNode?.Element("C" + key)) ?? "";
}
