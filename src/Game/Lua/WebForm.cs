namespace Game;

/// <summary>A web form that scripts fill and post; tasks wait for the answer.</summary>
public sealed class WebForm
{
    private readonly Dictionary<string, string> fields = [];

    public void AddField(string name, string value) => fields[name] = value;

    public WebRequest Post(string url) => WebRequest.PostForm(PathGuard.ForRequest(url), fields);
}
