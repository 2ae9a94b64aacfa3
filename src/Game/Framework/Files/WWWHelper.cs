namespace Game;

/// <summary>Web requests for scripts. Of file addresses only those inside the client's data folders are served.</summary>
public static class WWWHelper
{
    public static WebRequest Create(string url) => WebRequest.Get(PathGuard.ForRequest(url));
}
