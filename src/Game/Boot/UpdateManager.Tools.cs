/*
 * Helpers that keep no state of their own: they write to the screen's labels, describe the running
 * application, and work on resources by computing progress, waiting for panels or unloading them.
 */
using System.Collections;

namespace Game;

/// <summary>Small operations of this screen for whoever examines or extends it.</summary>
public partial class UpdateManager
{
    /// <summary>
    /// Counted in frames, so the real time depends on the frame rate: at 50 a second it is four
    /// seconds.
    /// </summary>
    private const int FramesForPanel = 200;

    public void SetDesText(string text) => DesText?.Text = text;

    public void SetVersionText(string text) => VersionText?.Text = text;

    /// <summary>What the application says about itself, one line each.</summary>
    public static string DumpApplication() => string.Join('\n',
        "DumpApplication",
        $"  isPlaying: {!Host.IsQuitting}",
        $"  scene: {Scenes.Current}",
        $"  platform: {Device.OperatingSystem}",
        $"  dataPath: {Folders.Packaged}",
        $"  persistentDataPath: {Folders.Persistent}",
        $"  temporaryCachePath: {Path.GetTempPath()}",
        $"  targetFrameRate: {Clock.TargetFrameRate}",
        $"  engine: {typeof(Host).Assembly.GetName().Version}");

    /// <summary>
    /// With current 40, weight 20 and a load progress of 0.5 this gives 50.
    /// </summary>
    public static float GetResourceProgress(QVResourceBase resource, float current, float weight) => weight * resource.GetLoadProgress() + current;

    /// <summary>Waits for panels that are being loaded, for a while each.</summary>
    public static IEnumerator WaitPanelLoaded(List<QVResourceBase> panels)
    {
        foreach (var panel in panels)
        {
            // The count restarts for each panel, so three that never arrive hold the caller for
            // 600 frames; a loaded one costs none.
            for (var frames = 0; !panel.IsToAssets && frames < FramesForPanel; frames++)
                yield return null;
            if (!panel.IsToAssets)
                Log.Write(LogLevel.ERROR, "download", "找不到资源:{0}", [panel.MainAsset?.ResName]);
        }
    }

    public static void UnloadAssetsPanel()
    {
        // ToList takes a snapshot, so unloading may change the dictionary during the loop.
        foreach (var panel in ResourceManager.GetAllResourceByType(ResourcePanel.ResTypeName)?.Values.ToList() ?? [])
            panel.UnloadSerialize();
    }
}
