/*
 * Runs each storage request on a worker thread and reports the outcome as one of three codes.
 * InitAliyunOSS must come first, since the requests share the client it makes. The public methods
 * only describe their work; Run starts the thread and turns its end into a callback.
 */
using Aliyun.OSS;
using Aliyun.OSS.Common;

namespace Game;

/// <summary>Reads and writes objects of a second kind of object storage. Answers come on the main thread.</summary>
public class AliyunOSSManager : QVSingleton<AliyunOSSManager>
{
    public const int SUCCESS = 0;

    /// <summary>The storage refused.</summary>
    public const int OSSEXCEPTION = 1;

    /// <summary>The fault lies on this side: no line, no file.</summary>
    public const int CLIENTEXCEPTION = 2;

    private OssClient? client;

    public void InitAliyunOSS(string endpoint, string accessKeyId, string accessKeySecret) =>
        client = new OssClient(endpoint, accessKeyId, accessKeySecret);

    public void DoesObjectExist(string bucketName, string fileName, Action<int, bool> callback)
    {
        // The worker sets this and the callback reads it afterwards. After a failure it is still
        // false, so false means a missing object only together with SUCCESS.
        var exists = false;
        Run(storage => exists = storage.DoesObjectExist(bucketName, fileName), code => callback(code, exists));
    }

    public void PutObjectFromFile(string bucketName, string saveFileName, string uploadFileName, Action<int> callback) =>
        Run(storage => storage.PutObject(bucketName, saveFileName, PathGuard.ForReading(uploadFileName)).Dispose(), callback);

    public void GetObject(string bucketName, string downloadFileName, string saveFileName, Action<int> callback) =>
        Run(storage =>
        {
            using var answer = storage.GetObject(bucketName, downloadFileName);
            StorageClient.Save(answer.Content, PathGuard.ForWriting(saveFileName));
        }, callback);

    private void Run(Action<OssClient> work, Action<int> callback)
    {
        // Without a client this throws at the caller, and the callback isn't called. The local
        // keeps a request on its client even if InitAliyunOSS runs again meanwhile.
        var storage = client ?? throw new InvalidOperationException("The storage has no address and keys yet");
        new QvThread(() => work(storage), () => callback(SUCCESS), fault =>
        {
            Log.Write(LogLevel.WARN, "The object storage: {0}", [fault.Message]);
            callback(fault is OssException ? OSSEXCEPTION : CLIENTEXCEPTION);
        }).Start();
    }
}
