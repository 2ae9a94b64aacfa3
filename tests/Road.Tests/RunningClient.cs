using System.Xml.Linq;
using Sample.Servers;

namespace Game.Road;

/// <summary>The client from its first scene on, without a window, and the servers it talks to, on one virtual clock.</summary>
internal sealed class RunningClient : IDisposable
{
    /// <summary>Where an installation has this folder, its servers remember one start in the next.</summary>
    public const string ServerData = "/servers";

    private readonly List<string> errors = [];
    private readonly ScriptedInput user = new();

    public RunningClient(string folder, Action<LocalServers>? prepare = null, params (string Key, string Value)[] settings)
    {
        Folders.Persistent = folder + "/data";
        Folders.Packaged = folder + "/packaged";
        Environment.SetEnvironmentVariable("LC_ALL", "en_US.UTF-8");
        EngineLog.PrintsToConsole = false;
        EngineLog.Received += Keep;
        Host.StartHeadless();
        Device.Reachability = Reachability.Local;
        Input.Source = user;
        Servers = new LocalServers(new ServerOptions { WebFolder = folder + "/web", DataFolder = Directory.Exists(folder + ServerData) ? folder + ServerData : null, Seed = 1 });
        Configure(Servers, settings);
        prepare?.Invoke(Servers);
        Servers.JoinFrames();
        Assert.True(Program.Enter());
    }

    public LocalServers Servers { get; }

    /// <summary>What went wrong by the client's own account.</summary>
    public IEnumerable<string> Errors => errors.Where(static line => !line.Contains("服务器连接成功"));

    /// <summary>The newest line of the client's console.</summary>
    public string LastLine { get; private set; } = "";

    public UpdateManager Screen => SceneObject.FindActive<UpdateManager>() ?? throw new InvalidOperationException("This is not the update scene");

    /// <summary>What the dialog of the update scene says; empty while there is none.</summary>
    public string Question =>
        SceneObject.FindActive<UpdateManager>() is { Tip.ActiveInHierarchy: true, TipContent: { } text } ? text.Text : "";

    /// <summary>The main scene stands and the scripts have been told.</summary>
    public bool IsInMainScene => SceneObject.FindActive<LogicApp>() != null && LuaScriptMgr.Instance is { m_bInit: true, m_bGoInit: true };

    /// <summary>The window that asks for a region, once it is open.</summary>
    public SceneObject RegionWindow()
    {
        Await(static () => SceneObject.FindActive<MultiPlatformLoginView>() != null, "The choice of a region");
        Host.Step(2);
        return SceneObject.FindActive<MultiPlatformLoginView>()!.Owner;
    }

    public void Await(Func<bool> condition, string what, double seconds = 30)
    {
        if (!Host.StepUntil(condition, (int)(seconds * 60)))
        {
            // Of a long output the end is what remains.
            Assert.Fail($"{what} did not happen. Transcript:\n{string.Join('\n', Servers.Transcript.Lines)}\nErrors:\n{string.Join('\n', errors)}\n"
                + $"Screen: \"{SceneObject.FindActive<UpdateManager>()?.DesText?.Text}\", dialog: \"{Question}\", panels: {string.Join(", ", Player.Open)}, "
                + $"the pointer is on {WidgetEvents.HoveredObject.Alive()?.Name ?? "nothing"}. {what} did not happen.");
        }
    }

    public void EnterMainScene()
    {
        Await(() => IsInMainScene, "The main scene");
        Host.Step(5);
    }

    /// <summary>Waits for the dialog and presses one of its buttons.</summary>
    public string Answer(Func<UpdateManager, Button?> button)
    {
        Await(() => Question != "", "A question");
        var question = Question;
        // What has just appeared is hit from the next frame on.
        Host.Step(2);
        Click(button(Screen)!.Owner);
        return question;
    }

    /// <summary>Moves the pointer onto the middle of an object of the interface.</summary>
    public void Point(SceneObject target)
    {
        user.Pointer = Camera.ForLayer(target.Layer)!.WorldToScreen(target.Position);
        Host.Step();
    }

    /// <summary>Points at an object of the interface, presses and lets go.</summary>
    public void Click(SceneObject target)
    {
        Point(target);
        user.Press();
        Host.Step();
        user.Release();
        Host.Step();
    }

    /// <summary>Clicks so many pixels from the top left of the screen.</summary>
    public void Click(float x, float y)
    {
        user.Pointer = new Vector2(x, Engine.Screen.Height - y);
        user.Press();
        Host.Step();
        user.Release();
        Host.Step();
    }

    /// <summary>Turns the wheel over an object of the interface.</summary>
    public void Turn(SceneObject target, float steps)
    {
        Point(target);
        user.Turn(steps);
        Host.Step();
    }

    /// <summary>Replaces what a field of the interface holds.</summary>
    public void Write(SceneObject field, string text)
    {
        Click(field);
        Strike(KeyCode.LeftControl, KeyCode.A);
        Strike(KeyCode.Backspace);
        Type(text);
    }

    /// <summary>Types for whatever has the keys.</summary>
    public void Type(string text)
    {
        user.Type(text);
        Host.Step(2);
    }

    /// <summary>Presses keys one after the other, and lets go of all.</summary>
    public void Strike(params KeyCode[] keys)
    {
        foreach (var key in keys)
        {
            user.Press(key);
            Host.Step();
        }
        foreach (var key in keys)
            user.Release(key);
        Host.Step();
    }

    public void Hold(KeyCode key, double seconds)
    {
        user.Press(key);
        Host.Step((int)(seconds * 60));
        user.Release(key);
        Host.Step(2);
    }

    /// <summary>Pulls an object of the interface aside by so many pixels, and keeps it there for a while.</summary>
    public void Pull(SceneObject target, Vector2 way, double seconds) => Pull(target, way, () => Host.Step((int)(seconds * 60)));

    /// <summary>Pulls an object of the interface aside, and keeps it there until something has happened.</summary>
    public void Pull(SceneObject target, Vector2 way, Action happens)
    {
        Point(target);
        user.Press();
        Host.Step();
        user.Pointer += way;
        happens();
        user.Release();
        Host.Step(2);
    }

    public int Count(string line) => Servers.Transcript.Lines.Count(one => one.Contains(line));

    public void Dispose()
    {
        Log.Init("", "", "", 0, 0, LogLevel.END, 0);
        EngineLog.Received -= Keep;
        Servers.Dispose();
        GameInstance.Reset();
    }

    private static void Configure(LocalServers servers, (string Key, string Value)[] further)
    {
        var file = Folders.Packaged + "/config.xml";
        var settings = XDocument.Parse(File.ReadAllText(file));
        foreach (var (key, port) in new[] { ("LoginServer", servers.Login.Port), ("UpdateServer", servers.Update.Port), ("SdkWebServer", servers.Web.Port), ("ApacheServer", servers.Web.Port) })
            settings.Root!.Element(key)!.SetAttributeValue("Value", $"127.0.0.1:{port}");
        settings.Root!.Element("LogUrl")!.SetAttributeValue("Value", servers.Web.Url + "/log");
        foreach (var (key, value) in further)
        {
            // "SDKConfig.SDKType" is one of the values that stand together
            var part = key.Split('.', 2);
            if (settings.Root!.Element(part[0]) is null)
                settings.Root.Add(new XElement(part[0]));
            settings.Root.Element(part[0])!.SetAttributeValue(part.Length > 1 ? part[1] : "Value", value);
        }
        // The world's own file stays as it is; this installation gets a copy.
        File.Delete(file);
        settings.Save(file);
    }

    private void Keep(string message, string stack, LogKind kind)
    {
        lock (errors)
        {
            LastLine = message;
            if (kind is LogKind.Error or LogKind.Exception)
                errors.Add(message);
        }
    }
}
