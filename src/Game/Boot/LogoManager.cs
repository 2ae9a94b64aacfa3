using System.Collections;
using System.Globalization;
using System.Text;

namespace Game;

/// <summary>
/// The start scene: reads the packaged configuration, learns whether a store is reviewing this client, brings up the
/// platform layer, builds the backdrop that update and login share, and goes on to the update scene.
/// </summary>
public class LogoManager : Component
{
    private const string BackdropTemplate = "Dengrujianmian_4";
    private const string ReviewCheck = "/interface/guanwang/audit/check.php";
    private const float ReviewCheckSeconds = 3;
    private const int FramesForPlatform = 1200;
    private const float OutOfSight = -9999;

    /// <summary>The name of the backdrop object, which survives all scenes up to the login.</summary>
    public const string BackdropName = "LoadEffect";

    /// <summary>The on-screen log, which shows what stops the start.</summary>
    [Stored] public ConsoleLog? console;

    /// <summary>The backdrop's template when a package brought a newer one.</summary>
    public static SceneObject? effectRes { get; private set; }

    /// <summary>The template of the backdrop: from its own package when that is installed, else the one the client came with.</summary>
    public static SceneObject? LoadFromFile(string name)
    {
        if (effectRes.Alive() is { } known)
            return known;
        try
        {
            var path = Folders.Persistent + "/Resource/platformres/" + name.ToLowerInvariant();
            return File.Exists(path) ? effectRes = GetABRes(Package.Open(path)) as SceneObject : Builtin.Get<SceneObject>(BackdropTemplate);
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Write(LogLevel.ERROR, "The backdrop's package can't be read: {0}", [fault.Message]);
            return null;
        }
    }

    /// <summary>The first asset of a package.</summary>
    public static object? GetABRes(Package? package)
    {
        if (package is null)
            EngineLog.Error("AssetBundleHelper bundle is empty!");
        else if (package.Main is null)
            EngineLog.Error("AssetBundleHelper resource toassets error!");
        return package?.Main;
    }

    public void ShowConsole(string text)
    {
        // Enabled here, because the configuration that would enable it may be what is wrong.
        if (console.Alive() is { } log)
            log.Enabled = log.show = true;
        EngineLog.Info(text);
    }

    public void ShowMultiPlatformView()
    {
        if (Builtin.Get<SceneObject>("MultiPlatformLoginView") is not { } template)
        {
            // Without the view nobody could ever choose: the packaged servers are used.
            ShowConsole("The channel offers a choice of servers, but its view is missing");
            MultiPlatformLoginModel.instance.isMultiPlatformChoose = true;
            return;
        }
        var view = template.Clone(Owner);
        view.Name = "MultiPlatformLoginView";
        view.LocalPosition = Vector3.Zero;
        view.LocalScale = new Vector3(320, 320, 320);
    }

    protected override void OnStart() => StartRoutine(Watch(StartRoutine(LoadUpdateScene())));

    /// <summary>Nothing else in this scene could tell why the first picture stays.</summary>
    private IEnumerator Watch(Routine steps)
    {
        yield return steps;
        if (steps.Fault is { } fault)
            ShowConsole(fault.Message);
    }

    private IEnumerator LoadUpdateScene()
    {
        var configuration = ConfigFile.instance;
        configuration.LoadIsFirstInstall();
        yield return configuration.LoadStreamingConfigFile();
        configuration.LoadStreamingConfig(configuration.StreamingXmlDoc);

        var groups = MultiPlatformLoginModel.instance;
        yield return groups.ReadXmlSetting();
        if (groups.isShowMultiLoginChannelView(configuration.m_streamingConfig.channelID))
            ShowMultiPlatformView();
        else
            groups.isMultiPlatformChoose = true;
        while (!groups.isMultiPlatformChoose)
            yield return null;

        yield return RequestWebCheckMode();
        yield return LoadUpdateSceneEx();
    }

    /// <summary>Asks once per installation whether a store is reviewing this client. Without an answer in time it asks again at the next start.</summary>
    private static IEnumerator RequestWebCheckMode()
    {
        var login = GameInstance.model.login;
        if (login.IsHaveNewCheckModeKey())
            yield break;
        var packaged = ConfigFile.instance.m_streamingConfig;
        var body = $"AppCmpType={WebText.FormValue(packaged.appCmpType)}&ChannelID={WebText.FormValue(packaged.channelID)}" +
            $"&SDKName={WebText.FormValue(packaged.sdkName)}&CodeVer={WebText.FormValue(packaged.codeVer)}";
        var host = ClientXml.Value(ConfigFile.instance.StreamingXmlDoc, "SdkWebServer");
        var request = WebRequest.Post($"http://{host}{ReviewCheck}", Encoding.UTF8.GetBytes(body));
        var began = Clock.Now;
        while (!request.Done)
        {
            if (Clock.Now - began >= ReviewCheckSeconds)
                yield break;
            yield return null;
        }
        login.IsNewCheckMode = request.Error == null && ReadReviewFlag(request.Text);
    }

    private static bool ReadReviewFlag(string answer) =>
        int.TryParse(WebText.Members(answer)?.GetValueOrDefault("isAudit"), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) && value != 0;

    private IEnumerator LoadUpdateSceneEx()
    {
        PlatformHelp.Init(ShowConsole);
        for (var frames = 0; !(PlatformHelp.IsInitDon && PlatformHelp.SdkManager.IsSDKInit); frames++)
        {
            if (frames == FramesForPlatform)
                ShowConsole($"初始化超时!{PlatformHelp.IsInitDon}:{PlatformHelp.SdkManager.IsSDKInit}");
            yield return null;
        }

        SceneObject? backdrop = null;
        try
        {
            if (ConfigFile.instance.isFirstInstall)
                PlatformHelp.SdkManager.thirdSDKStatistics("FirstInstallStatistics", "{\"Procress\":\"BeginLoadRes\"}", false);
            ERegisterProcessSts.Report(ERegisterProcessSts.InitSDKComplete);
            backdrop = MakeBackdrop();
        }
        catch (Exception fault)
        {
            ShowConsole(fault.Message);
        }

        // The update scene needs them at once; here the players wait anyway.
        new QvThread(StoredObjects.PrepareToRead<DBConfigManager>).Start();
        yield return LoadLogo(backdrop);
        if (backdrop.Alive()?.Find("Panel/LOGO") is null)
            ShowConsole("effect不存在!");
        yield return LoadTextureBG(backdrop);
        yield return LoadShenHeBG(backdrop);
        yield return Wait.Seconds(1);

        PlatformHelp.SdkManager.CallPlatformMethod("RequestCloundPlatformInfo", "");
        yield return VersionResourceDownLoad.CleanVersionResourceDownTempData();
        Scenes.LoadAsync("UpdateScene");
        if (console.Alive() is { } log)
            log.show = false;
    }

    private static SceneObject? MakeBackdrop()
    {
        if (LoadFromFile(BackdropTemplate + ".asset")?.Clone() is not { } backdrop)
            return null;
        backdrop.Name = BackdropName;
        backdrop.Persistent = true;
        backdrop.LocalPosition = new Vector3(OutOfSight, 0, 0);
        foreach (var part in new[] { "Panel/LOGO", "Panel/LOGINBG", "Normal/lanlvdi (1)", "Normal" })
            backdrop.Find(part)?.SetActive(false);
        return backdrop;
    }

    /// <summary>The logo of the player's language: the updated one, else the packaged one.</summary>
    internal static IEnumerator LoadLogo(SceneObject? backdrop)
    {
        var name = $"/{ConfigFile.instance.Language}/logo.png";
        var request = WebRequest.Get(Folders.PersistentUrl + name);
        yield return request;
        if (request.Error != null)
        {
            request = WebRequest.Get(Folders.PackagedUrl + name);
            yield return request;
        }
        if (backdrop.Alive()?.Find("Panel/LOGO") is not { } logo)
            yield break;
        if (ReadPicture(request) is { } picture && logo.GetComponent<TextureWidget>() is { } widget)
            widget.MainTexture = picture;
        else
            logo.LocalPosition = new Vector3(OutOfSight, OutOfSight, OutOfSight);
    }

    private static IEnumerator LoadTextureBG(SceneObject? backdrop)
    {
        var request = WebRequest.Get($"{Folders.PackagedUrl}/{ConfigFile.instance.Language}/texture.png");
        yield return request;
        if (ReadPicture(request) is not { } picture || backdrop.Alive()?.Find("Normal/lanlvdi (2)")?.GetComponent<Renderer>()?.Material is not { } material)
            yield break;
        // The negative scale reads the picture from the far side.
        picture.Wrap = TextureWrap.Repeat;
        material.MainTexture = picture;
        material.MainTextureScale = new Vector2(-1, 1);
    }

    private static IEnumerator LoadShenHeBG(SceneObject? backdrop)
    {
        if (!GameInstance.model.login.IsCheckModeStatus())
            yield break;
        yield return LoadReviewBackground(backdrop);
    }

    internal static IEnumerator LoadReviewBackground(SceneObject? backdrop)
    {
        var request = WebRequest.Get(Folders.PackagedUrl + "/loginbg.png");
        yield return request;
        if (ReadPicture(request) is { } picture && backdrop.Alive()?.Find("Panel/LOGINBG")?.GetComponent<TextureWidget>() is { } widget)
            widget.MainTexture = picture;
    }

    private static Texture? ReadPicture(WebRequest request) => request.Error == null ? Texture.Decode(request.Bytes, mipmaps: true) : null;
}
