/*
 * Runs the plain recorder and the Android one through the same recording and expects a file only
 * from the latter, with the Java side played by a fake that writes down its calls.
 */
namespace Game.Tests;

public class VoiceTests
{
    /// <summary>
    /// One object plays the bridge, the activity and each class found, so all calls land in one
    /// list. The generic Call returns it too and throws if T is a type it doesn't implement.
    /// </summary>
    private sealed class Android : IAndroidBridge, IAndroidObject
    {
        public List<string> Calls { get; } = [];

        public IAndroidObject CurrentActivity => this;

        public IAndroidObject? FindClass(string name) => this;

        public void Call(string method, params object[] arguments) => Calls.Add($"{method}({string.Join(", ", arguments)})");

        public T Call<T>(string method, params object[] arguments) => (T)(object)this;
    }

    [Fact]
    public void Only_a_machine_with_a_recorder_reports_a_recording()
    {
        var android = new Android();
        using var log = new CapturedLog();
        var files = new List<string>();
        foreach (var recorder in (SoundRecorder[])[new SoundRecorder(), AndroidSoundRecorder.Find(android)!])
        {
            recorder.StartRecord($"{recorder.GetType().Name}.amr", 60);
            recorder.StopRecord(files.Add);
        }
        Assert.Equal(["AndroidSoundRecorder.amr"], files);
        Assert.Equal(["start(AndroidSoundRecorder.amr, 60)", "stop()"], android.Calls);
        Assert.Single(log.Lines, static line => line.Contains("no voice recorder"));
    }
}
