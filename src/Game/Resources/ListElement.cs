using System.Globalization;
using System.Xml.Linq;

namespace Game;

/// <summary>One element of a resource list. What is wrong with it is remembered, so that all attributes can be read before asking.</summary>
internal sealed class ListElement(XElement element)
{
    /// <summary>The first attribute that could not be read; nothing while all is well.</summary>
    public string? Problem { get; private set; }

    public XElement Element => element;

    /// <summary>The root of a list; nothing, and a line in the log, when the text is none.</summary>
    public static XElement? ReadRoot(string text, string root)
    {
        var found = ClientXml.Parse(text, out var problem)?.Element(root);
        if (found is null)
            Log.Write(LogLevel.ERROR, "The resource list has no element {0}. {1}", [root, problem]);
        return found;
    }

    public uint Number(string name) =>
        uint.TryParse(element.Attribute(name)?.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : Fail<uint>(name);

    public double Kilobytes(string name) =>
        double.TryParse(element.Attribute(name)?.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && value is >= 0 and < 4_000_000
            ? value : Fail<double>(name);

    /// <summary>A size given in KB.</summary>
    public uint Bytes(string name) => (uint)(Kilobytes(name) * 1024);

    /// <summary>The name of a package, which becomes part of a path.</summary>
    public string PackageName(string name) =>
        element.Attribute(name)?.Value is { } value && PathGuard.StaysInside(value) ? value : Fail<string>(name) ?? "";

    /// <summary>False, and a line in the log, when an attribute was missing or wrong: the element is left out.</summary>
    public bool IsSound()
    {
        if (Problem != null)
            Log.Write(LogLevel.ERROR, "The resource list is wrong at {0}: {1}", [Problem, new XElement(element.Name, element.Attributes())]);
        return Problem == null;
    }

    private T? Fail<T>(string name)
    {
        Problem ??= name;
        return default;
    }
}
