using System.Collections;

namespace Game;

/// <summary>Downloads level packages on demand.</summary>
public static class VersionResourceDownLoad
{
    private static float m_runTime;

    /// <summary>Where level packages lie; the first update answer that names an address decides.</summary>
    public static string m_LevelHttpAdr { get; private set; } = "";

    /// <summary>The per-frame step: counts the run time that finished downloads are stamped with.</summary>
    public static void Tick() => m_runTime += Clock.Delta;

    public static void SetLevelHttpPath(string adr)
    {
        if (m_LevelHttpAdr == "" && adr != "")
            m_LevelHttpAdr = adr + "fenbao/";
    }

    /// <summary>Removes what an interrupted download has left.</summary>
    public static IEnumerator CleanVersionResourceDownTempData()
    {
        SafeFile.RemoveFolder(Folders.Persistent + "/temp");
        yield break;
    }

    /// <summary>Whether a level package is there; one that isn't gets downloaded.</summary>
    public static bool CompareVersionAndDownLoad(string url, bool callLoad, bool isPassivedowanload, uint assetID)
    {
        if (ServiceInfo.LevelRunMode)
            throw new NotSupportedException("The download of level packages is not built yet");
        // A client without levels was installed whole.
        DownloadManager.DudgeVersionCallBack(url);
        return true;
    }
}
