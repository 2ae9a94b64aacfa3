using System.Security.Cryptography;

namespace Sample.Servers;

/// <summary>
/// Keeps recorded battles as an object storage does. It only looks for its key's id in a request, not at the signature, and
/// takes objects too, so that a client's other storage library can be tried against it.
/// </summary>
public sealed class ReplayStore(string? folder)
{
    public const string Bucket = "replays";
    public const string KeyId = "SALTMERE-PLAYER";

    private const int Kept = 20;

    private readonly RecordFile<StoredObject> file = new(folder, "battles.json");

    private List<StoredObject> objects => file.Records;

    public string SecretKey { get; } = RandomNumberGenerator.GetHexString(40);

    /// <summary>The object that came last; empty without any.</summary>
    public string Latest => objects.Count == 0 ? "" : objects[^1].Name;

    public void Add(string name, byte[] content)
    {
        objects.RemoveAll(one => one.Name == name);
        objects.Add(new StoredObject(name, content));
        if (objects.Count > Kept)
            objects.RemoveAt(0);
        file.Save();
    }

    /// <summary>Null for what is no object's address.</summary>
    internal WebAnswer? Answer(WebRequestHead head, byte[] body, WebFault? fault)
    {
        if (!head.Path.StartsWith($"/{Bucket}/", StringComparison.Ordinal))
            return null;
        if (!head.Authorization.Contains(KeyId))
            return Refuse("403 Forbidden", "AccessDenied", "The key is unknown");
        var name = head.Path[(Bucket.Length + 2)..];
        if (head.Method == "PUT")
        {
            Add(name, body);
            return new WebAnswer("200 OK", "text/plain", Stream.Null, 0, Tag(body));
        }
        if (objects.Find(one => one.Name == name) is not { Content: { } content })
            return Refuse("404 Not Found", "NoSuchKey", "There is no such battle");
        return head.Method == "HEAD"
            ? new WebAnswer("200 OK", "application/octet-stream", Stream.Null, 0)
            : new WebAnswer("200 OK", "application/octet-stream", new MemoryStream(content), content.Length, Tag(content), fault);
    }

    /// <summary>Clients compare it with what they receive.</summary>
    private static string Tag(byte[] content) => $"ETag: \"{Convert.ToHexStringLower(MD5.HashData(content))}\"\r\n";

    private static WebAnswer Refuse(string status, string code, string text) =>
        WebAnswer.Text(status, $"<?xml version=\"1.0\"?><Error><Code>{code}</Code><Message>{text}</Message></Error>", "application/xml");

    private sealed record StoredObject(string Name, byte[] Content);
}
