namespace Game;

/// <summary>Records voice messages. The platform's own recorder does the work; a desktop has none and records nothing.</summary>
public class SoundRecorder : QVSingleton<SoundRecorder>
{
    protected string m_curFileName = "";

    public Action<string>? onStopRecord { get; set; }

    /// <summary>The platform has written the file.</summary>
    public virtual void onSoundRecorderFinish(string fileName) => onStopRecord?.Invoke(fileName);

    public virtual void StartRecord(string filePath, int maxTime) => m_curFileName = filePath;

    public virtual void StopRecord(Action<string>? callBack) => onStopRecord = callBack;

    public virtual void CancelRecord()
    {
    }

    public virtual double GetMaxAmplitude() => 0;

    public virtual void PlaySound(string filePath)
    {
    }

    public virtual void StopSound()
    {
    }
}
