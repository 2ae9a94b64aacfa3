/*
 * Passes recording and playback on to two Android objects, which Find builds only when the bridge
 * knows both classes. StartRecord has to come before StopRecord, since the path kept there is what
 * the callback later receives.
 */
namespace Game;

/// <summary>Hands recording and playing over to Android, where one object does each.</summary>
public class AndroidSoundRecorder : SoundRecorder
{
    private const string strSoundRecorderClass = "com.tarvok.base.SoundRecorder";
    private const string strSoundPlayerClass = "com.tarvok.base.SoundPlayer";

    private readonly IAndroidObject m_soundRecorder;
    private readonly IAndroidObject m_soundPlayer;

    private AndroidSoundRecorder(IAndroidObject recorder, IAndroidObject player)
    {
        // The class handles serve only to fetch the objects that getInstance returns; later calls
        // go to those.
        m_soundRecorder = recorder.Call<IAndroidObject>("getInstance");
        m_soundPlayer = player.Call<IAndroidObject>("getInstance");
    }

    /// <summary>Null where the platform doesn't record.</summary>
    public static AndroidSoundRecorder? Find(IAndroidBridge android) =>
        android.FindClass(strSoundRecorderClass) is { } recorder && android.FindClass(strSoundPlayerClass) is { } player
            ? new AndroidSoundRecorder(recorder, player) : null;

    public override void StartRecord(string filePath, int maxTime)
    {
        m_curFileName = filePath;
        m_soundRecorder.Call("start", filePath, maxTime);
    }

    public override void StopRecord(Action<string>? callBack)
    {
        // The callback is stored first because onSoundRecorderFinish, called below, invokes it
        // before this method returns.
        base.StopRecord(callBack);
        m_soundRecorder.Call("stop");
        onSoundRecorderFinish(m_curFileName);
    }

    /// <summary>
    /// Doesn't touch onStopRecord, so cancelling reports no file from here.
    /// </summary>
    public override void CancelRecord() => m_soundRecorder.Call("cancel");

    public override double GetMaxAmplitude() => m_soundRecorder.Call<double>("getMaxAmplitude");

    public override void PlaySound(string filePath) => m_soundPlayer.Call("play", filePath);

    public override void StopSound() => m_soundPlayer.Call("stop");
}
