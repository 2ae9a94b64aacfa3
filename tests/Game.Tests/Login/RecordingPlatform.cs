namespace Game.Tests;

/// <summary>A platform layer that notes what it is asked and answers what a test has prepared.</summary>
public sealed class RecordingPlatform : Component, IAndroidBridge, IAndroidObject
{
    public List<string> Calls { get; } = [];

    public Dictionary<string, object> Answers { get; } = [];

    public IAndroidObject CurrentActivity => this;

    /// <summary>Puts the client's platform facade over a new layer of this kind.</summary>
    public static RecordingPlatform Install()
    {
        var root = new SceneObject("SdkManagerRoot");
        var layer = root.AddComponent<RecordingPlatform>();
        PlatformHelp.SdkManager = root.AddComponent<AndroidSdkManager>();
        PlatformHelp.SdkManager.Enabled = false;
        return layer;
    }

    public IAndroidObject? FindClass(string name) => this;

    public void Call(string method, params object[] arguments) => Calls.Add($"{method}({string.Join(", ", arguments)})");

    public T Call<T>(string method, params object[] arguments)
    {
        Call(method, arguments);
        return (T)Answers.GetValueOrDefault(method, "");
    }
}
