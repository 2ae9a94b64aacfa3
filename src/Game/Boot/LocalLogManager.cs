/*
 * Refuses each write: WriteFile throws NotSupportedException whatever its arguments are.
 */
namespace Game;

/// <summary>The local log file.</summary>
public class LocalLogManager : QVSingleton<LocalLogManager>
{
    public void WriteFile(string format, params object?[] args) =>
        throw new NotSupportedException("The local log file is not built yet");
}
