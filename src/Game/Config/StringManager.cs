namespace Game;

/// <summary>A few short words of the battle's buff descriptions and floating texts, by number.</summary>
public class StringManager : QVSingleton<StringManager>
{
    private readonly Dictionary<uint, string?> m_idstring = [];

    public bool Init(TextAsset asset)
    {
        var file = new TabFile(asset.Name, asset.Text);
        while (file.Next())
        {
            var id = file.Get<uint>("id");
            if (!m_idstring.TryAdd(id, file.Get<string>("String")))
                Log.Write(LogLevel.ERROR, "[ERROR] Failed to init XStringManager id is {0}", [id]);
        }
        return true;
    }

    public string? GetString(uint id) => m_idstring.TryGetValue(id, out var text) ? text : "-";
}
