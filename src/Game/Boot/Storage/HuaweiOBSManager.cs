using Amazon.Runtime;
using Amazon.S3;
using Amazon.S3.Model;

namespace Game;

/// <summary>Fetches recorded battles from the object storage, for scripts. They give it the place and the keys, which are kept in memory alone.</summary>
public class HuaweiOBSManager : QVSingleton<HuaweiOBSManager>
{
    private string mBucket_Name = "";
    private IAmazonS3? client;

    private static string mSavePathHead => Folders.Persistent + "/BattleReplay/";

    private bool mIsInit => client != null;

    public static HuaweiOBSManager GetSingleton() => instance;

    /// <summary>Happens once: after good values later ones change nothing.</summary>
    public void InitHuaweiOBSKey(string host, string bucket, string access_key_id, string secret_access_key)
    {
        if (mIsInit || host == "" || bucket == "" || access_key_id == "" || secret_access_key == "")
            return;
        mBucket_Name = bucket;
        try
        {
            client = StorageClient.Make(host, access_key_id, secret_access_key);
        }
        catch (AmazonClientException fault)
        {
            Log.Write(LogLevel.WARN, "There is no storage of replays: {0}", [fault.Message]);
        }
    }

    /// <summary>Fetches an object into the folder of replays, unless it is there.</summary>
    /// <param name="bucketName">Empty for the bucket of the beginning.</param>
    /// <param name="func">Takes whether it is there, what happened and its full path. Runs on any thread.</param>
    public void DownLoadFile(string bucketName, string key, string savePath, Action<bool, string, string> func)
    {
        if (client is { } storage)
            _ = Fetch(storage, bucketName == "" ? mBucket_Name : bucketName, key, savePath, func);
        else
            func(false, "Nobody has said where the replays are", mSavePathHead + savePath);
    }

    /// <summary>The same for a function of the scripts, by its full name. It runs on the main thread.</summary>
    public void DownLoadFile(string bucketName, string key, string savePath, string CallbackLuaFunc) =>
        DownLoadFile(bucketName, key, savePath, (isThere, message, path) =>
            MainThread.Post(() => LuaHook.Call(CallbackLuaFunc, isThere, message, path)));

    private static async Task Fetch(IAmazonS3 storage, string bucket, string key, string savePath, Action<bool, string, string> func)
    {
        using var working = RealWork.Begin();
        var path = mSavePathHead + savePath;
        var (isThere, message) = (true, "File exist");
        try
        {
            if (!PathGuard.StaysInside(savePath))
                throw new UnauthorizedAccessException($"\"{savePath}\" leads out of the replays");
            if (!File.Exists(path))
            {
                using var answer = await storage.GetObjectAsync(new GetObjectRequest { BucketName = bucket, Key = key }).ConfigureAwait(false);
                StorageClient.Save(answer.ResponseStream, path);
                message = "DownLoadSuccess";
            }
        }
        catch (Exception fault)
        {
            (isThere, message) = (false, fault.Message);
        }
        func(isThere, message, path);
    }
}
