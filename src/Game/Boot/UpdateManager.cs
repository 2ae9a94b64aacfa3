using System.Collections;
using System.Globalization;
using System.Net.Sockets;

namespace Game;

/// <summary>
/// Drives the client from the update scene until the main scene stands. This part holds the screen and asks the update
/// server for the version; the others apply patches, load what the game needs and start the scripts.
/// </summary>
public partial class UpdateManager : Component
{
    private const int Attempts = 3;
    private const float AttemptSeconds = 3;
    private const float HintSeconds = 2;
    private const int FirstHint = 2;
    private const int LastHint = 13;
    private const byte WithChecksums = 9;

    private static readonly Vector3 SureBesideCancel = new(98, -90, 0);
    private static readonly Vector3 SureAlone = new(0, -90, 0);

    [Stored] public SceneObject root = null!;
    [Stored] public Sprite? bg1;
    [Stored] public Label? infoText;
    [Stored] public Label? DesText;
    [Stored] public Label? ErrorText;
    [Stored] public Label? VersionText;
    [Stored] public Label? CodeVersionText;
    [Stored] public ProgressBar? ProgressSlider;
    [Stored] public SceneObject? ProgressBox;
    [Stored] public SceneObject? Tip;
    [Stored] public Label? TipContent;
    [Stored] public Button? TipSureBtn;
    [Stored] public Label? TipSureLbl;
    [Stored] public Button? TipCancelBtn;
    [Stored] public Label? TipCancelLbl;
    [Stored] public Label? TipCancelDesLbl;

    private SceneObject? m_loadEffect;
    private float GetVersionTime;
    private ushort ConnectTime;
    private int attempt;

    /// <summary>No version is being asked for.</summary>
    public bool BGetVersion { get; private set; } = true;

    /// <summary>Text number <paramref name="key"/> of this screen.</summary>
    private static string Text(int key) => ConfigFile.instance.GetUpContentByKey(key.ToString(CultureInfo.InvariantCulture));

    /// <summary>The network names its errors in one word, "connectionrefused"; a player reads "connection refused".</summary>
    private static string Words(string error) => Enum.TryParse<SocketError>(error, ignoreCase: true, out var known)
        ? string.Concat(known.ToString().Select((letter, i) => i > 0 && char.IsUpper(letter) ? $" {letter}" : $"{letter}")).ToLowerInvariant()
        : error;

    /// <summary>For a disk that takes no file. The system's own words have a path in them and are for the log.</summary>
    private static string? WhatToDo(Exception? fault) =>
        fault is null ? null : SafeFile.IsForWantOfRoom(fault) ? Text(64) : SafeFile.IsForbidden(fault) ? Text(65) : null;

    protected override void OnStart()
    {
        ERegisterProcessSts.Report(ERegisterProcessSts.IntoUpdateScene);
        ServiceInfo.streamingAssetsPath = Folders.PackagedUrl + "/Resource/";
        ServiceInfo.streamingAssetsPathNoHead = Folders.Packaged + "/Resource/";
        ServiceInfo.persistentDataPath = Folders.PersistentUrl + "/Resource/";
        ServiceInfo.persistentDataPathNoHead = Folders.Persistent + "/Resource/";

        var signals = GameInstance.signals.load;
        signals.checkVersionComplete.AddListener(CheckVersionComplete);
        signals.getCheckMode.AddListener(GetChekMode);
        signals.resetFont.AddListener(ShowForReview);
        signals.resetBg.AddListener(SetBg);
        TipCancelBtn?.Clicked = QuiteGame;

        var settings = ConfigFile.instance;
        GameInstance.audioMgr.init(settings.BgMusic, settings.BgMusicVolume, settings.Sound, settings.SoundVolume);
        DesText?.Text = Text(15);
        DesText?.Owner.SetActive(!GameInstance.model.login.IsNewCheckMode);
        StartRoutine(ShowHints());
        ProgressBox?.SetActive(!GameInstance.model.login.IsCheckModeStatus());
        ProgressSlider?.Value = 0;
        MoveMarker();
        if (ProgressBox is { } marker)
            Tweens.RotateLocal(marker, new Vector3(0, 0, -360), 1, RotateMode.Full).SetEase(Ease.Linear).SetLoops(-1);
        TakeBackdrop();

        SafeFile.RemoveFolder(Folders.Persistent + "/Apk");
        LoadConfig();
        TipSureLbl?.Text = Text(17);
    }

    protected override void OnFrame()
    {
        // There is no application root in this scene yet that would do it.
        GameInstance.net.Breathe();
        DownloadManager.Update();
        if (BGetVersion)
            return;
        if (Device.Reachability == Reachability.None)
            DesText?.Text = Text(24);
        if (ConnectTime == 0 || Clock.UnscaledNow < GetVersionTime)
            return;
        DesText?.Text = Text(24);
        PlatformHelp.SdkManager.zjStatistics("warninfo", new Dictionary<string, string> { ["type"] = "1100", ["info"] = Text(1100) }, false);
        ConnectUpdateService();
    }

    /// <summary>What the loading has asked for in this frame is read while the frame is drawn, and not only after the next.</summary>
    protected override void OnLateFrame() => DownloadManager.Update();

    protected override void OnDestroyed()
    {
        var signals = GameInstance.signals.load;
        signals.checkVersionComplete.RemoveListener(CheckVersionComplete);
        signals.getCheckMode.RemoveListener(GetChekMode);
        signals.resetFont.RemoveListener(ShowForReview);
        signals.resetBg.RemoveListener(SetBg);
    }

    /// <summary>The start scene's backdrop hangs in this screen until the main scene loads.</summary>
    private void TakeBackdrop()
    {
        m_loadEffect = SceneObject.FindActive(LogoManager.BackdropName);
        if (m_loadEffect is null)
            return;
        m_loadEffect.SetParent(root, keepWorldPose: false);
        m_loadEffect.LocalPosition = Vector3.Zero;
        m_loadEffect.LocalScale = Vector3.One;
        m_loadEffect.Persistent = true;
    }

    private void LoadConfig()
    {
        CopyConfig();
        BugFeedbackFile.instance.ReadTxt();
        // From now on it keeps the errors of this run.
        _ = GameInstance.locaLogManager;
        SetFont();
        CodeVersionText?.Text = Text(62) + ServiceInfo.CurVer;
        DesText?.Text = Text(14);
        BGetVersion = false;
        ConnectUpdateService();
        new QvThread(
            static () => Log.ReadLogMsg(Folders.Persistent + "/sendLogCache"),
            static () => Log.SendLogMsg(Device.UniqueId, Log.sendStrInfo),
            static fault => Log.Write(LogLevel.ERROR, "向服务器发送日志出错:{0}", [fault])).Start();
    }

    private static void CopyConfig()
    {
        var settings = ConfigFile.instance;
        ServiceInfo.RunMode = settings.RunMode;
        ServiceInfo.UpdateMode = settings.UpdateMode;
        ServiceInfo.FenBaoMode = settings.FenBaoMode;
        ServiceInfo.FenBaoUrl = settings.FenBaoUrl;
        ServiceInfo.IsBigVer = settings.IsBigVer;
        ServiceInfo.OldZipName = settings.OldZipName;
        ServiceInfo.Version = Log.client_version = settings.Version;
        ServiceInfo.StreamVersion = settings.StreamVersion;
        ServiceInfo.CurVer = settings.CurVer;
        ServiceInfo.ShowVersion = settings.Version.ToString(CultureInfo.InvariantCulture);
        ServiceInfo.ApacheServer = settings.ApacheServer;
        ServiceInfo.LoginServer = settings.LoginServer;
        ServiceInfo.UpdateServer = settings.UpdateServer;
        ServiceInfo.LogServer = settings.LogServer;
        ServiceInfo.Language = settings.Language;
        ServiceInfo.LevelRunMode = settings.LevelRunMode;
        ServiceInfo.CLIENT_VER = Log.source_client = settings.CodeVer;

        var groups = MultiPlatformLoginModel.instance;
        if (groups.isMultiLoginChannel(settings.m_sdkConfig.channelID) && groups.getOpenedServerItem() is { } group)
            (ServiceInfo.UpdateServer, ServiceInfo.LoginServer) = (group.updateServer, group.loginServer);

        Log.Write(LogLevel.INFO, "RunMode = {0}", [ServiceInfo.RunMode]);
        Log.Write(LogLevel.INFO, "Version = {0}", [ServiceInfo.Version]);
        Log.Write(LogLevel.INFO, "UpdateMode = {0}", [ServiceInfo.UpdateMode]);
        Log.Write(LogLevel.INFO, "LoginServer = {0}", [ServiceInfo.LoginServer]);
        Log.Write(LogLevel.INFO, "UpdateServer = {0}", [ServiceInfo.UpdateServer]);
    }

    /// <summary>One attempt has three seconds for connection and answer; after three the player is asked.</summary>
    private void ConnectUpdateService()
    {
        ConnectTime++;
        GetVersionTime = Clock.UnscaledNow + AttemptSeconds;
        // What an earlier attempt still reports counts no more.
        var mine = ++attempt;
        if (ConnectTime > Attempts)
        {
            ConnectTime = 0;
            BGetVersion = true;
            GameInstance.net.DisconnectServer();
            ShowTip(Text(37), DoConnectAgain);
            return;
        }
        LoadService.instance.ConnectToUpdateServer(ServiceInfo.UpdateServer, Ask, Retry);

        void Ask()
        {
            if (mine == attempt)
                LoadService.instance.SendCheckVersion(ServiceInfo.Version, 0, WithChecksums);
        }

        void Retry(string error)
        {
            if (mine != attempt || BGetVersion)
                return;
            DesText?.Text = Text(38) + Words(error);
            ConnectUpdateService();
        }
    }

    private void DoConnectAgain()
    {
        HideTip();
        BGetVersion = false;
        DesText?.Text = Text(14);
        ConnectUpdateService();
    }

    private IEnumerator ShowHints()
    {
        for (var key = FirstHint; infoText.Alive() is { } line; key = key == LastHint ? FirstHint : key + 1)
        {
            line.Text = Text(key);
            yield return Wait.Seconds(HintSeconds);
        }
    }

    // ---- the dialog ----

    /// <summary>Asks for one button, in the middle, or for two when there is something to cancel.</summary>
    private void ShowTip(string text, Action sure, Action? cancel = null)
    {
        TipContent?.Text = text;
        TipSureBtn?.Clicked = sure;
        TipSureBtn?.Owner.LocalPosition = cancel == null ? SureAlone : SureBesideCancel;
        TipCancelBtn?.Clicked = cancel;
        TipCancelBtn?.Owner.SetActive(cancel != null);
        Tip?.SetActive(true);
    }

    /// <summary>Hides the dialog and what it explained, and gives the buttons their usual captions back.</summary>
    private void HideTip()
    {
        Tip?.SetActive(false);
        ErrorText?.Text = "";
        TipCancelDesLbl?.Text = "";
        TipCancelLbl?.Text = Text(16);
        TipSureLbl?.Text = Text(17);
    }

    private void QuiteGame()
    {
        Tip?.SetActive(false);
        Host.Quit();
    }

    // ---- the screen ----

    /// <summary>Shows how far the loading is, in percent.</summary>
    public void SetProgressView(float progress)
    {
        ProgressSlider?.Value = progress / 100;
        MoveMarker();
        DesText?.Text = StringHelper.Format(Text(1), [(int)progress, ""]);
    }

    private void MoveMarker()
    {
        if (ProgressSlider is { } bar && ProgressBox is { } marker)
            HttpDownLoadManager.GetProgressVector(bar, marker);
    }

    /// <summary>No store is reviewing this client: the player sees how the update goes.</summary>
    private void GetChekMode()
    {
        ProgressBox?.SetActive(true);
        ProgressSlider?.Owner.SetActive(true);
        infoText?.Owner.SetActive(true);
        DesText?.Owner.SetActive(true);
        CodeVersionText?.Owner.SetActive(true);
        VersionText?.Owner.SetActive(true);
    }

    /// <summary>A store's reviewers see the screen in their language, and nothing of the update.</summary>
    private void ShowForReview()
    {
        SetFont();
        DesText?.Owner.SetActive(false);
    }

    private void SetFont()
    {
        var font = Builtin.Get<BitmapFont>($"ZLanguage/{ServiceInfo.Language}/UpdateSceneFont");
        foreach (var label in new[] { infoText, DesText, ErrorText, VersionText, CodeVersionText, TipContent, TipCancelLbl, TipCancelDesLbl, TipSureLbl })
            label?.BitmapFont = font;
    }

    private void SetBg() => bg1?.Owner.SetActive(false);
}
