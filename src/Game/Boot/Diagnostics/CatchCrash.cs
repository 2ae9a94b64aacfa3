using System.Collections;
using System.Text;

namespace Game;

/// <summary>Hands every exception that reaches the engine's log over to the platform, which passes it on to the maker.</summary>
public class CatchCrash : Component
{
    private IAndroidObject jo = null!;

    /// <summary>Where reports of crashes and bugs go.</summary>
    public static string HOST { get; set; } = "";

    /// <summary>When the last exception was reported.</summary>
    public static string currentTime { get; private set; } = "";

    public static string getcurrentTime()
    {
        var now = Clock.UtcNow.ToLocalTime();
        return $"{now.Year}-{now.Month}-{now.Day} {now.Hour}:{now.Minute}:{now.Second}";
    }

    public void registerException()
    {
        HOST = ConfigFile.instance.CrashUrl;
        jo.Call("registerException", HOST);
    }

    public void OnLog(string message, string stacktrace, LogKind type)
    {
        if (type != LogKind.Exception)
            return;
        // Workers fail, too; the platform is spoken to from the main thread.
        if (!MainThread.IsCurrent)
        {
            MainThread.Post(() => OnLog(message, stacktrace, type));
            return;
        }
        currentTime = getcurrentTime();
        // The receiver expects the texts as they are.
        var members = new[] { ("message", message), ("stacktrace", stacktrace), ("time", currentTime), ("device", jo.Call<string>("getDeviceInfo")) };
        jo.Call("kernoBugAlert", "{\n" + string.Join(",\n", members.Select(static member => $"\"{member.Item1}\":\"{member.Item2}\"")) + "\n}");
    }

    /// <summary>Sends a text about a bug with a picture of this frame.</summary>
    public IEnumerator uploadBug(string butMsg)
    {
        yield return Wait.EndOfFrame;
        using var form = new MultipartFormDataContent
        {
            { new StringContent(butMsg, Encoding.UTF8), "\"bug\"" },
            { new ByteArrayContent(ScreenPicture.TakePng()) { Headers = { ContentType = new("image/png") } }, "\"fileField\"", $"\"{currentTime}.png\"" },
        };
        var request = WebRequest.Post(HOST, form.ReadAsByteArrayAsync().Result, form.Headers.ContentType!.ToString());
        yield return request;
        if (request.Error is null)
            EngineLog.Info(" upload bug finish");
        else
            EngineLog.Warning(" upload bug erro" + $" ({request.Error})");
    }

    protected override void OnCreated()
    {
        jo = PlatformHelp.SdkManager.CurrentActivity;
        (HOST, currentTime) = ("", "");
    }

    protected override void OnEnabled() => EngineLog.Received += OnLog;

    protected override void OnDisabled() => EngineLog.Received -= OnLog;
}
