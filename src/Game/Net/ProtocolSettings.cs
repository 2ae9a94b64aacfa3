using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>
/// What client and servers must agree on before they can talk: the cipher's numbers, the greeting, the constant of
/// the re-key, the keys of enciphered texts and that of signed requests, and the numbers of some messages. They come from
/// "protocol.xml", never from the program.
/// </summary>
public sealed class ProtocolSettings
{
    public const string FileName = "protocol.xml";

    private static ProtocolSettings? current;

    /// <summary>The settings in force, read on first use from the packaged folder or from beside the program.</summary>
    public static ProtocolSettings Current
    {
        get => current ??= Load(Find());
        set => current = value;
    }

    /// <summary>First entry, square, linear and constant term of the first table, then of the second.</summary>
    public required byte[] CipherNumbers { get; init; }

    /// <summary>The two bytes that open a ciphered connection.</summary>
    public required byte[] Greeting { get; init; }

    public required ushort RekeyConstant { get; init; }

    /// <summary>The two ten-character keys of enciphered client files.</summary>
    public required string[] TextKeys { get; init; }

    /// <summary>Closes every signed request to the account platform.</summary>
    public required string SigningKey { get; init; }

    /// <summary>Seals the passwords in the history of logins. With another key, a history is lost.</summary>
    public required string HistoryKey { get; init; }

    /// <summary>Another player comes into sight, or the hero's own companion.</summary>
    public required ushort PlayerAppear { get; init; }

    /// <summary>Somebody stands in the scene whom the design tables describe.</summary>
    public required ushort NpcAppear { get; init; }

    /// <summary>The player buys from a shop.</summary>
    public required ushort Buy { get; init; }

    public static ProtocolSettings Load(string path)
    {
        var root = Read(path).Root;
        string Value(string key) => root?.Element(key)?.Attribute("Value")?.Value
            ?? throw new InvalidDataException($"{path}: \"{key}\" is missing");
        byte[] Bytes(string key, int count)
        {
            var bytes = Convert.FromHexString(Value(key).Replace(" ", ""));
            return bytes.Length == count ? bytes : throw new InvalidDataException($"{path}: \"{key}\" needs {count} bytes");
        }
        ushort Number(string key) => ushort.TryParse(Value(key), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number : throw new InvalidDataException($"{path}: \"{key}\" is no message number");
        string Key(string key, int length) => Value(key) is var text && text.Length == length
            ? text : throw new InvalidDataException($"{path}: \"{key}\" needs {length} characters");

        return new ProtocolSettings
        {
            CipherNumbers = Bytes("CipherNumbers", 8),
            Greeting = Bytes("Greeting", 2),
            RekeyConstant = ushort.Parse(Value("RekeyConstant"), NumberStyles.HexNumber, CultureInfo.InvariantCulture),
            TextKeys = [Key("TextKey1", 10), Key("TextKey2", 10)],
            SigningKey = Value("SigningKey"),
            HistoryKey = Key("HistoryKey", 32),
            PlayerAppear = Number("PlayerAppear"),
            NpcAppear = Number("NpcAppear"),
            Buy = Number("Buy"),
        };
    }

    private static XDocument Read(string path)
    {
        try
        {
            // Not by the path itself, which would be decoded like an address.
            using var file = File.OpenRead(path);
            return XDocument.Load(file);
        }
        catch (XmlException fault)
        {
            throw new InvalidDataException($"{path} is damaged: {fault.Message}", fault);
        }
    }

    private static string Find()
    {
        string[] folders = [Folders.Packaged, AppContext.BaseDirectory];
        return Array.Find(Array.ConvertAll(folders, folder => Path.Combine(folder, FileName)), File.Exists)
            ?? throw new FileNotFoundException($"{FileName} is neither packaged nor beside the program", FileName);
    }
}
