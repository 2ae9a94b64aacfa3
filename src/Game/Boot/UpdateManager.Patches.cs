/*
 * Works through the list of patches in UpdateInfo, whose first entry is the one in hand.
 * CheckVersionComplete has the list prepared and passed to CheckUpdate; UpdateIngStreaming finds
 * the archive on the machine or has DudgeNetWork and UpdateIng download and check it,
 * DoDecompression unpacks it, and FinishPatch drops the entry and calls CheckUpdate again until
 * none is left and GoNextScene begins the loading. A failed step leaves its entry in place, so
 * that the tip's buttons can start it anew. Names and checksums are two lists with matching
 * indexes and must change together.
 */
using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>Applies the patches that lead to the server's version, one after the other.</summary>
public partial class UpdateManager
{
    private const int MostMobileKilobytes = 2048;

    /// <summary>
    /// The patch in hand, set by CheckUpdate. UpdateIng reads it here, because a retry by a button
    /// passes on nothing but the address.
    /// </summary>
    private PatchName? patch;
    private string TotalSize = "";
    private string LastVersion = "";
    /// <summary>
    /// In MB, while UpdateInfo.size and the sizes in patch names count KB.
    /// </summary>
    private float DownLoadSize;
    private string CurSzResAddr = "";
    private bool mSureNotWifi;

    /// <summary>The patches that are still to be applied, after the version check.</summary>
    public UpdateInfo UpdateInfo { get; private set; } = new();

    /// <summary>
    /// Three folders up from the persistent one: /a/b/c/d leads to /a/obb/ and the package name.
    /// The slash at the end lets file names be appended directly.
    /// </summary>
    private static string ExpansionFolder =>
        Path.GetFullPath($"{Folders.Persistent}/../../../obb/{PlatformHelp.SdkManager.getPackageName()}") + "/";

    private void CheckVersionComplete(UpdateInfo info)
    {
        // An answer that comes too late, or twice.
        if (BGetVersion)
            return;
        BGetVersion = true;
        GameInstance.net.DisconnectServer();
        ERegisterProcessSts.Report(ERegisterProcessSts.UpdateSuccess);
        UpdateInfo = info;
        StartWatched(PreparePatches(info));
    }

    private IEnumerator PreparePatches(UpdateInfo info)
    {
        // info and UpdateInfo are the same object, so what DropUnsafeNames and PutFirst change is
        // seen through info below.
        DropUnsafeNames();
        // The expansion file has still to be downloaded, so its size, read from the name in its
        // address, joins the total. The branch for a big version puts the same archive first but
        // adds no size.
        if (ServiceInfo.FenBaoMode == 2 && !File.Exists(ExpansionFolder + ServiceInfo.OldZipName))
        {
            info.size += PatchName.Parse(Path.GetFileName(ServiceInfo.FenBaoUrl))?.Kilobytes ?? 0;
            PutFirst(ServiceInfo.OldZipName);
        }
        else if (ServiceInfo.IsBigVer)
        {
            PutFirst(ServiceInfo.OldZipName);
        }
        if (info.szResPatch.Count == 0 || ServiceInfo.UpdateMode == 0)
        {
            GoNextScene();
            yield break;
        }
        TotalSize = Megabytes(info.size / 1024f);
        LastVersion = FindLastVersion();
        VersionText?.Text = ServiceInfo.IsBigVer || info.szResPatch.Count == 1 && PatchName.Parse(info.szResPatch[0]) is { IsPackage: true }
            ? Text(32) + ServiceInfo.ShowVersion + Text(33) + LastVersion
            : Text(34) + TotalSize + Text(35) + ServiceInfo.ShowVersion + Text(36) + LastVersion;
        yield return CheckUpdate();
    }

    /// <summary>Each patch builds on those before it, so the list ends before the first name that can't be a patch.</summary>
    private void DropUnsafeNames()
    {
        var names = UpdateInfo.szResPatch;
        // With a bad name second of three, the last two go, with their checksums. What is left can
        // be parsed, which FindLastVersion and CheckUpdate take for granted.
        var wrong = names.FindIndex(static name => PatchName.Parse(name) is null);
        if (wrong < 0)
            return;
        Log.Write(LogLevel.ERROR, "\"{0}\" is no name of a patch; it and all after it are left out", [names[wrong]]);
        names.RemoveRange(wrong, names.Count - wrong);
        UpdateInfo.nCrc.RemoveRange(wrong, UpdateInfo.nCrc.Count - wrong);
    }

    private void PutFirst(string name)
    {
        if (PatchName.Parse(name) is null)
        {
            Log.Write(LogLevel.ERROR, "\"{0}\" in config.xml is no name of an archive", [name]);
            return;
        }
        UpdateInfo.szResPatch.Insert(0, name);
        // 0 stands for no checksum, so UpdateIng skips the comparison for it.
        UpdateInfo.nCrc.Insert(0, 0);
    }

    private string FindLastVersion()
    {
        var names = UpdateInfo.szResPatch;
        var last = PatchName.Parse(names[^1])!;
        // With an application package at the end, the version shown is that of the patch before
        // it, or the installed one if it stands alone.
        if (!last.IsPackage)
            return last.VersionText;
        return names.Count > 1 ? PatchName.Parse(names[^2])!.VersionText : ServiceInfo.ShowVersion;
    }

    /// <summary>Takes the next patch, or goes on when there is none left.</summary>
    private IEnumerator CheckUpdate()
    {
        if (UpdateInfo.szResPatch.Count == 0)
        {
            GoNextScene();
            yield break;
        }
        patch = PatchName.Parse(UpdateInfo.szResPatch[0])!;
        // An application package needs the player's answer, so this coroutine ends here and
        // SureDownLoadApk or CancelDownLoadApk goes on. A patch is waited for, and through
        // FinishPatch so are those after it.
        if (patch.IsPackage)
            DudgeDownLoadApk(patch);
        else
            yield return UpdateIngStreaming(patch);
    }

    private void DropFirst()
    {
        UpdateInfo.szResPatch.RemoveAt(0);
        UpdateInfo.nCrc.RemoveAt(0);
    }

    // ---- application packages ----

    private void DudgeDownLoadApk(PatchName package)
    {
        var notes = Folders.Persistent + "/Resource/ApkDownDes.txt";
        var text = Text(18) + (package.Kilobytes / 1024.0).ToString("0.##", CultureInfo.InvariantCulture) + Text(19)
            + (File.Exists(notes) ? File.ReadAllText(notes) : "");
        TipCancelLbl?.Text = Text(20);
        TipSureLbl?.Text = Text(21);
        // Version 1 marks a package that can't be declined: the tip gets no action for cancelling.
        var isCompulsory = package.Version == 1;
        ShowTip(text, () => SureDownLoadApk(package), isCompulsory ? null : CancelDownLoadApk);
    }

    private void SureDownLoadApk(PatchName package)
    {
        HideTip();
        StartWatched(UpdateIngStreaming(package));
    }

    /// <summary>
    /// Goes straight to the loading and not back to CheckUpdate, so entries after the package
    /// aren't applied in this run either.
    /// </summary>
    private void CancelDownLoadApk()
    {
        HideTip();
        DropFirst();
        GoNextScene();
    }

    // ---- where a patch comes from ----

    /// <summary>What lies in the package or beside it needn't be downloaded.</summary>
    private IEnumerator UpdateIngStreaming(PatchName next)
    {
        if (next.IsExpansion)
        {
            Directory.CreateDirectory(ExpansionFolder);
            if (File.Exists(ExpansionFolder + next.File))
            {
                yield return DoDecompression(ExpansionFolder + next.File, next);
                yield break;
            }
            DesText?.Text = Text(1004);
            yield return DudgeNetWork(ServiceInfo.FenBaoUrl, false);
            yield break;
        }
        var packaged = Path.Combine(Folders.Packaged, next.File);
        if (next.IsPackage || !File.Exists(packaged))
        {
            DesText?.Text = next.IsPackage ? Text(29) : Text(30) + next.VersionText + Text(31);
            yield return DudgeNetWork(UpdateInfo.szResAddr + next.File, false);
            yield break;
        }

        DesText?.Text = Text(39);
        // Unpacked from a copy, because FinishPatch and FailPatch delete the file they are given.
        var copy = Path.Combine(Folders.Persistent, next.File);
        // The worker's fault comes out of Take, after the yield, since C# allows no yield in a try
        // with a catch. Faults of other kinds go up to StartWatched.
        var copying = QvThread.Run(() => SafeFile.Copy(packaged, copy));
        yield return copying;
        try
        {
            copying.Take();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            ERegisterProcessSts.Report(ERegisterProcessSts.UpdateFail);
            Log.SendWebMsg("写入zip包出错:" + fault.Message);
            AskToTryAgain(WhatToDo(fault) ?? fault.Message);
            yield break;
        }
        yield return DoDecompression(copy, next);
    }

    private IEnumerator DudgeNetWork(string url, bool waits)
    {
        CurSzResAddr = url;
        if (waits)
            yield return Wait.Seconds(1);
        switch (Device.Reachability)
        {
            case Reachability.None:
                ShowTip(Text(23), DoCheckAgain, QuiteGame);
                break;
            // size is the total of the whole update, not what is left: 2048 KB go through, 2049
            // are asked about on a mobile line.
            case Reachability.Mobile when UpdateInfo.size > MostMobileKilobytes && !mSureNotWifi:
                ShowTip(Text(22), ContinueDownLoad, QuiteGame);
                break;
            default:
                yield return UpdateIng(url);
                break;
        }
    }

    private void ContinueDownLoad()
    {
        mSureNotWifi = true;
        HideTip();
        StartWatched(UpdateIng(CurSzResAddr));
    }

    private void DoCheckAgain()
    {
        HideTip();
        StartWatched(DudgeNetWork(CurSzResAddr, true));
    }

    /// <summary>
    /// The version stays that of the last finished patch, and the entries left over aren't applied
    /// in this run.
    /// </summary>
    private void SureEnterNextScene()
    {
        ERegisterProcessSts.Report(ERegisterProcessSts.EnterWithoutPatch);
        HideTip();
        GoNextScene();
    }

    private IEnumerator UpdateIng(string url)
    {
        var current = patch!;
        // An expansion file that has its name counts as the store's and is unpacked unchecked, so it gets that name last.
        var expansion = ExpansionFolder + ServiceInfo.OldZipName;
        var path = current.IsExpansion ? expansion + ".part" : Path.Combine(Folders.Persistent, current.File);
        var downloader = HttpDownLoadManager.instance;
        yield return downloader.DownLoad(
            url, ProgressSlider!, ProgressBox!, VersionText!, DesText!, TotalSize, LastVersion, DownLoadSize, current.VersionText,
            current.IsPackage, current.Version, path);
        if (downloader.GetHaveError())
        {
            if (WhatToDo(downloader.Fault) is { } words)
                AskToEnterAnyway(words, "", DoCheckAgain);
            else
                DudgeDownLoadError(downloader.GetHaveNetError() ? 26 : 27, downloader.GetNetErrorCode());
            yield break;
        }

        // nCrc moves in step with the names, so its first is this file's. An empty list gives 0
        // too, which means no comparison.
        var expected = UpdateInfo.nCrc.FirstOrDefault();
        if (expected != 0)
        {
            var summing = QvThread.Run(() => QVCRC.OfFile(path));
            yield return summing;
            if (summing.Take() != expected)
            {
                DudgeDownLoadError_CRC(summing.Take(), expected, url, path);
                yield break;
            }
        }

        var archive = new CheckedArchive(current.IsExpansion ? Path.GetFileName(url) : current.File, url, path);
        yield return archive.Check();
        // Three ends: after a fault in checking the file isn't deleted here and can be tried
        // again, no Passed means a refused signature and a fresh download, and with Passed the
        // archive is unpacked.
        if (archive.Fault is { } fault)
        {
            AskToEnterAnyway(WhatToDo(fault) ?? Text(27), "", DoCheckAgain);
        }
        else if (archive.Passed is not { } passed)
        {
            AskToEnterAnyway(Text(27), " no valid signature = " + url, () => DownLoadAgain(path));
        }
        else if (current.IsExpansion)
        {
            // From here on the file has its final name, and UpdateIngStreaming finds it next time
            // without a download. Passed can be another file than path, so path is deleted
            // separately; File.Delete doesn't mind a missing file.
            File.Move(passed, expansion, overwrite: true);
            File.Delete(path);
            yield return DoDecompression(expansion, current);
        }
        else
        {
            yield return DoDecompression(path, current, archive);
        }
    }

    /// <summary>
    /// For a file whose content is wrong: it is deleted first, so the next download can't meet it.
    /// DoCheckAgain alone leaves the file where it is.
    /// </summary>
    private void DownLoadAgain(string path)
    {
        File.Delete(path);
        DoCheckAgain();
    }

    private void DudgeDownLoadError(int text, string error)
    {
        var isReachable = Device.Reachability != Reachability.None;
        AskToEnterAnyway(Text(isReachable ? text : 25), isReachable ? error : "", DoCheckAgain);
    }

    private void DudgeDownLoadError_CRC(uint sum, uint expected, string url, string path)
    {
        AskToEnterAnyway($" crc error = {sum}\n stdcrc error = {expected}", " zip path = " + url, () => DownLoadAgain(path));
    }

    private void AskToEnterAnyway(string text, string detail, Action again)
    {
        ErrorText?.Text = detail;
        TipSureLbl?.Text = Text(63);
        TipCancelLbl?.Text = Text(28);
        TipCancelDesLbl?.Text = Text(60);
        ShowTip(text, again, SureEnterNextScene);
    }

    // ---- unpacking ----

    private IEnumerator DoDecompression(string file, PatchName current, CheckedArchive? archive = null)
    {
        // Someone else's archive is finished first: a second one would take its place.
        while (Decompression.IsBusy)
            yield return null;
        ERegisterProcessSts.Report(ERegisterProcessSts.StartUnzip);
        if (ServiceInfo.IsBigVer || current.IsPackage)
        {
            VersionText?.Text = Text(32) + ServiceInfo.ShowVersion + Text(33) + LastVersion;
        }
        else
        {
            DownLoadSize += (current.IsExpansion ? PatchName.Parse(Path.GetFileName(ServiceInfo.FenBaoUrl))?.Kilobytes ?? 0 : current.Kilobytes) / 1024f;
            VersionText?.Text = Text(34) + TotalSize + Text(40) + Megabytes(DownLoadSize) + Text(41) + ServiceInfo.ShowVersion + Text(36) + LastVersion;
        }
        Directory.CreateDirectory(Folders.Persistent + (current.IsPackage ? "/Apk" : "/Resource"));

        // Decompression has one slot for each callback, so they are set anew for this archive, and
        // before Unpack, which may use them at once.
        Decompression.m_Start = () => DesText?.Text = current.IsPackage ? Text(42) : current.IsExpansion ? Text(1007) : Text(43) + current.VersionText;
        Decompression.m_Progress = value => ShowUnpacking(value, current);
        var (isDone, failure) = (false, "");
        Decompression.m_Complete = () => isDone = true;
        Decompression.m_Error = error => failure = error;
        var unpacking = Decompression.Unpack(archive?.Passed ?? file, Folders.Persistent + "/", true);
        yield return Wait.Until(() => isDone || failure != "");
        // Unpacking reads from Passed, so the archive is let go after that has ended, and before
        // the file is deleted below.
        archive?.Dispose();
        if (isDone)
            yield return FinishPatch(file, current);
        else
            FailPatch(file, current, failure, WhatToDo(unpacking.Fault));
    }

    private void ShowUnpacking(float value, PatchName current)
    {
        ProgressSlider?.Value = value;
        MoveMarker();
        // Cut, not rounded: 0.456 shows 45%, and 100% appears at 1.
        DesText?.Text = (current.IsPackage ? Text(44) : Text(43) + current.VersionText + Text(45)) + (int)(value * 100) + "%";
    }

    private IEnumerator FinishPatch(string file, PatchName current)
    {
        // The expansion file stays: PreparePatches looks for it under this name, and without it
        // would have it downloaded again.
        if (!current.IsExpansion)
            File.Delete(file);
        if (current.IsPackage)
        {
            DesText?.Text = Text(46) + current.VersionText;
            // The archive has to bring, in Apk, a file with the archive's own name but ending in
            // .apk.
            PlatformHelp.SdkManager.InstallApk($"{Folders.Persistent}/Apk/{Path.GetFileNameWithoutExtension(current.File)}.apk");
            GoNextScene();
            yield break;
        }

        DesText?.Text = Text(current.IsExpansion ? 1006 : 47);
        if (ServiceInfo.IsBigVer)
            ERegisterProcessSts.Report(ERegisterProcessSts.UnzipSuccess);
        Log.Write("  Decompression.m_Complete", []);
        // Raised after unpacking, so a failed patch leaves the old number. ResourceVersion in the
        // loading reads it.
        ServiceInfo.Version = Log.client_version = current.Version;
        ServiceInfo.ShowVersion = ServiceInfo.Version.ToString(CultureInfo.InvariantCulture);
        VersionText?.Text = ServiceInfo.IsBigVer
            ? Text(32) + ServiceInfo.ShowVersion + Text(33) + LastVersion
            : Text(34) + TotalSize + Text(40) + Megabytes(DownLoadSize) + Text(48) + ServiceInfo.ShowVersion + Text(33) + LastVersion;
        // Cleared after the report and the label above, which still need it; the patches that
        // follow are then shown with their sizes.
        ServiceInfo.IsBigVer = false;
        CoroutineManager.StartCoroutine(ConfigFile.instance.SaveVersion(ServiceInfo.Version));
        PreDownLoadManager.instance.CheckWWWUpdateResource();
        DropFirst();
        yield return CheckUpdate();
    }

    private void FailPatch(string file, PatchName current, string error, string? whatToDo)
    {
        Log.SendWebMsg($"解压错误版本{current.VersionText} 错误信息:{error} m_strdebug {Decompression.m_strdebug}");
        // The screen has one line for it; the whole report is in the log.
        var reason = error.Split('\n')[0].Trim();
        DesText?.Text = whatToDo != null ? ""
            : current.IsPackage ? Text(49) + reason
            : current.IsExpansion ? Text(1005) + reason
            : Text(50) + current.VersionText + Text(51) + reason + "," + current.File;
        if (ServiceInfo.IsBigVer)
            ERegisterProcessSts.Report(ERegisterProcessSts.UnzipFail);
        // Deleted even for an expansion, whose name would otherwise have UpdateIngStreaming unpack
        // the same file again.
        File.Delete(file);
        // Without a remedy both buttons quit: each patch builds on the one before, so the rest
        // can't be applied.
        if (whatToDo != null)
            AskToTryAgain(whatToDo);
        else
            ShowTip(Text(59) + current.VersionText, QuiteGame, QuiteGame);
    }

    /// <summary>The player can do something about it meanwhile.</summary>
    private void AskToTryAgain(string text)
    {
        TipSureLbl?.Text = Text(63);
        ShowTip(text, TakePatchAgain, QuiteGame);
    }

    private void TakePatchAgain()
    {
        HideTip();
        StartWatched(CheckUpdate());
    }

    /// <summary>
    /// Takes MB: 3584 KB come in as 3.5 and show as 3.50, with a dot in any locale.
    /// </summary>
    private static string Megabytes(float size) => size.ToString("F2", CultureInfo.InvariantCulture);
}
