using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>
/// The client's XML files: under the root one element for each key, the value in its "Value" attribute.
/// Texts come from outside, so a broken one is an answer here and not an accident.
/// </summary>
public static class ClientXml
{
    public const string Root = "Config";

    private const string ValueName = "Value";

    private static readonly XmlReaderSettings Safe = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    public static XDocument Create(params (string Key, string Value)[] values) =>
        new(new XElement(Root, new XAttribute(ValueName, ""),
            values.Select(value => new XElement(value.Key, new XAttribute(ValueName, value.Value)))));

    /// <summary>The document, or nothing and the reason.</summary>
    public static XDocument? Parse(string text, out string problem)
    {
        problem = "";
        try
        {
            using var reader = XmlReader.Create(new StringReader(text), Safe);
            return XDocument.Load(reader);
        }
        catch (XmlException fault)
        {
            problem = fault.Message;
            return null;
        }
    }

    public static XElement? Element(XDocument? document, string key) => document?.Element(Root)?.Element(key);

    /// <summary>The text of a key, or nothing when the file lacks it.</summary>
    public static string? Value(XDocument? document, string key) => Value(Element(document, key));

    public static string? Value(XElement? element) => element?.Attribute(ValueName)?.Value;

    /// <summary>Leaves out what XML can't hold: one such character would keep the whole file from being saved.</summary>
    public static void SetValue(XElement element, string? value) => element.SetAttributeValue(ValueName,
        string.Concat((value ?? "").EnumerateRunes().Where(static rune => !rune.IsBmp || XmlConvert.IsXmlChar((char)rune.Value))));

    /// <summary>Writes the file whole or not at all; false and a log line when the disk refuses and it has to wait.</summary>
    public static bool Save(XDocument document, string path)
    {
        if (SettingsFile.Save(path, document.ToString()) is not { } problem)
            return true;
        Log.Write(LogLevel.ERROR, "{0} can't be saved yet: {1}", [Path.GetFileName(path), problem]);
        return false;
    }
}
