namespace Game;

/// <summary>Records voice messages. The platform's own recorder does the work; a desktop has none, says so and never reports a recording.</summary>
public class SoundRecorder
{
    protected string m_curFileName = "";

    public static SoundRecorder instance => QVSingleton<SoundRecorder>.instance;

    /// <summary>Gets the file of a finished recording, also when the platform reports one later.</summary>
    public Action<string>? onStopRecord { get; set; }

    /// <summary>The platform has written the file.</summary>
    public virtual void onSoundRecorderFinish(string fileName) => onStopRecord?.Invoke(fileName);

    /// <param name="maxTime">In the platform's own unit.</param>
    public virtual void StartRecord(string filePath, int maxTime)
    {
        m_curFileName = filePath;
        Log.Write(LogLevel.WARN, "There is no voice recorder on this machine", []);
    }

    public virtual void StopRecord(Action<string>? callBack) => onStopRecord = callBack;

    public virtual void CancelRecord()
    {
    }

    /// <summary>How loud it is right now.</summary>
    public virtual double GetMaxAmplitude() => 0;

    public virtual void PlaySound(string filePath)
    {
    }

    public virtual void StopSound()
    {
    }
}
