namespace Game;

/// <summary>What the client calls of Android's activity, on a desktop: crashes become files beside the logs.</summary>
public sealed class DesktopActivity : IAndroidObject
{
    private readonly CrashFiles crashes = new();

    public void Call(string method, params object[] arguments)
    {
        switch (method)
        {
            case "kernoBugAlert":
                crashes.Add((string)arguments[0]);
                break;
            case "registerException":
                Log.Write(LogLevel.INFO, "Crashes are kept in {0}", [CrashFiles.Folder]);
                break;
            default:
                throw new NotSupportedException($"A desktop has no {method}");
        }
    }

    public T Call<T>(string method, params object[] arguments) => method == "getDeviceInfo"
        ? (T)(object)$"{Device.OperatingSystem}, {Device.Model}, {Device.ProcessorCount} processors, {Device.MemoryMegabytes} MB, {Device.GraphicsName}"
        : throw new NotSupportedException($"A desktop has no {method}");
}
