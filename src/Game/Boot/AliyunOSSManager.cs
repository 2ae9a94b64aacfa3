/*
 * Names three result codes and offers a download whose call throws NotSupportedException at once,
 * so the callback never runs.
 */
namespace Game;

/// <summary>The object storage wrapper.</summary>
public class AliyunOSSManager : QVSingleton<AliyunOSSManager>
{
    public const int SUCCESS = 0;
    public const int OSSEXCEPTION = 1;
    public const int CLIENTEXCEPTION = 2;

    public void GetObject(string bucketName, string downloadFileName, string saveFileName, Action<int> callback) =>
        throw new NotSupportedException("The object storage is not built yet");
}
