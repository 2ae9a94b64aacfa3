/*
 * Makes a storage client from the stored fields, lets a worker thread fetch the object and write
 * it to the data folder, and waits in a routine until that is done.
 */
using Amazon.S3;
using Amazon.S3.Model;
using System.Collections;

namespace Game;

/// <summary>For developers: fetches one recorded battle straight from the object storage and tells the log how it went.</summary>
public class StorageFetchCheck : Component
{
    private const string Key = "vs_record/1628764293-8-32768/11456678.log";

    [Stored] public string endpoint = "";
    [Stored] public string accessKeyId = "";
    [Stored] public string secretAccessKey = "";
    [Stored] public string bucket = "";

    protected override void OnStart() => StartRoutine(Fetch());

    private IEnumerator Fetch()
    {
        EngineLog.Error("The object storage is tried");
        // Disposed when the routine ends, which is after the wait below, so Save has the client
        // for as long as it runs.
        using var storage = StorageClient.Make(endpoint, accessKeyId, secretAccessKey);
        EngineLog.Info($"The download of {Key} begins");
        var fetching = QvThread.Run(() => Save(storage));
        yield return fetching;
        fetching.Take();
    }

    /// <summary>
    /// Blocks its thread until the answer has come, which is why Fetch hands it to QvThread. Only
    /// faults reported by the storage service are logged here; others, such as a failed write,
    /// leave the method.
    /// </summary>
    private void Save(IAmazonS3 storage)
    {
        try
        {
            using var answer = storage.GetObjectAsync(new GetObjectRequest { BucketName = bucket, Key = Key }).GetAwaiter().GetResult();
            var path = Folders.Persistent + "/666.log";
            EngineLog.Info($"It is there and goes to {path}");
            StorageClient.Save(answer.ResponseStream, path);
            EngineLog.Info("----------------Get object response:" + answer.HttpStatusCode);
        }
        catch (AmazonS3Exception fault)
        {
            EngineLog.Error("----------------Exception errorcode, when get object." + fault.ErrorCode);
            EngineLog.Error("----------------Exception errormessage: " + fault.Message);
        }
    }
}
