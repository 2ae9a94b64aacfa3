/*
 * Takes the game from the end of the update to its running main scene, as a chain of coroutines.
 * GoNextScene starts LoadResConfig, which picks the resource folder and loads lists, tables and
 * font in that order. LoadSceneComplete then requests the scene, background and login panel, while
 * LoadNextSceneResource2 preloads, starts the features, waits for those requests and ends in
 * LoadLevel. Steps run through StartWatched turn a fault into a question to the player; Take and
 * Await throw InvalidDataException to ask for a repair. LoadLevelIE lets go of the screen's
 * controls, so hiding or asking has to happen before it.
 */
using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>Loads what the game needs before its main scene: resource lists, tables, font, first panels, scripts and features.</summary>
public partial class UpdateManager
{
    private const uint MainScene = 1010000;
    private const uint LoginPanel = 4;
    private const uint MainFont = 1000;
    private const uint BackgroundTextures = 10;

    /// <summary>
    /// Marks on a bar that runs to 100. The analysis of the tables fills 25 to 80 (25 + 55),
    /// preloading goes on from there towards 98, and the rest is left for the features and the
    /// scene.
    /// </summary>
    private const float ListsLoaded = 15;
    private const float AnalysisBegins = 25;
    private const float AnalysisShare = 55;
    private const float TablesReady = 80;
    private const float LastPreload = 98;

    /// <summary>
    /// Id of the background texture, 0 for none. LoadNextSceneResource writes it and
    /// LoadNextSceneResource2 reads it, by then many frames later because of the facades' pauses.
    /// </summary>
    private uint firstLoadTexture;

    private static int ResourceVersion => ServiceInfo.Version;

    /// <summary>The update is over.</summary>
    private void GoNextScene()
    {
        ERegisterProcessSts.Report(ERegisterProcessSts.StartLoad);
        SetProgressView(0);
        DesText?.Text = Text(54);
        VersionText?.Text = Text(32) + ServiceInfo.ShowVersion + Text(33) + ServiceInfo.ShowVersion;
        StartWatched(LoadResConfig());
    }

    /// <summary>Runs a part of the update or the loading, beyond this scene if need be. One that fails asks the player instead of standing still.</summary>
    private void StartWatched(IEnumerator steps)
    {
        // An iterator can't yield inside a try with a catch, so the steps run on their own and
        // Watch reads the fault from the finished coroutine.
        var loading = CoroutineManager.StartCoroutine(steps);
        CoroutineManager.StartCoroutine(Watch());

        IEnumerator Watch()
        {
            yield return loading;
            // A package is named by its path; what a script says may be long and goes below.
            if (loading.Fault is InvalidDataException missing)
                AskForRepair(missing.Message);
            else if (WhatToDo(loading.Fault) is { } words)
                ShowTip(words, QuiteGame);
            else if (loading.Fault is { } fault)
                AskForRepair("", fault.Message);
        }
    }

    private IEnumerator LoadResConfig()
    {
        ResourceManager.Init();
        // One file decides for the whole root: with wwwResource.ab in the persistent folder the
        // resources come from there, without it from the packaged data.
        var isInstalled = File.Exists(ServiceInfo.persistentDataPathNoHead + "wwwResource.ab");
        ServiceInfo.resRootPath = isInstalled ? ServiceInfo.persistentDataPath : ServiceInfo.streamingAssetsPath;
        ServiceInfo.resRootPathNoHead = isInstalled ? ServiceInfo.persistentDataPathNoHead : ServiceInfo.streamingAssetsPathNoHead;
        Log.Write(LogLevel.INFO, "===============>>>资源目录 = {0}", [ServiceInfo.resRootPath]);
        DownloadManager.Init(
            ServiceInfo.persistentDataPathNoHead, ServiceInfo.persistentDataPath, ServiceInfo.streamingAssetsPath, ServiceInfo.streamingAssetsPathNoHead,
            true, null, OnCompareVersionAndDownLoad);

        yield return LoadABResConfig();
        SetProgressView(ListsLoaded);
        yield return LoadDBConfig();
        if (ServiceInfo.LevelRunMode)
            CoroutineManager.StartCoroutine(ResourceManager.LoadResourceLevelList());
        yield return LoadFont();
        LoadSceneComplete();
    }

    private IEnumerator LoadABResConfig()
    {
        Log.Write(LogLevel.INFO, "===============>>>加载encrypted.ab文件", []);
        // Kept outside CountWhileLoading, so the bar goes on counting over both files: after 6
        // frames for the first it stands at 6, the second begins with 7, and it rests at 15
        // however long the loading takes.
        var shown = 0;
        var keys = Request("encrypted.ab", ResourceVersion);
        yield return CountWhileLoading(keys);
        ResourceManager.InitEncryptedKey(Take<TextAsset>(keys));

        Log.Write(LogLevel.INFO, "===============>>>加载wwwResource.ab文件", []);
        var list = Request("wwwResource.ab", ResourceVersion);
        yield return CountWhileLoading(list);
        ResourceManager.InitWWWResourceConfig(Take<TextAsset>(list));

        // The list of a language may change without a new version, so no cached one will do.
        var texts = Request($"zlanguage/{ServiceInfo.Language}/wwwStrResource.ab", Random.Shared.Next());
        while (!texts.IsDone)
            yield return null;
        LanResourceManager.InitWWWResourceConfig(Take<TextAsset>(texts));
        Log.Write(LogLevel.INFO, "===============>>>QVResource文件处理创建完成", []);

        IEnumerator CountWhileLoading(DownloadItem item)
        {
            while (!item.IsDone)
            {
                SetProgressView(shown = Math.Min(shown + 1, (int)ListsLoaded));
                yield return null;
            }
        }
    }

    private IEnumerator LoadDBConfig()
    {
        Log.Write(LogLevel.INFO, "===============>>> 开始处理客户端配置文件", []);
        // LoadTable hands its item back through a callback, as an iterator can have no out
        // parameter. The callback is its last step, so the value is there once the yield returns.
        DownloadItem? loaded = null;
        yield return LoadTable("TextAsset/dbshenhe.asset", "TextAsset/db.asset", ResourceVersion, item => loaded = item);
        var tables = Take<DBConfigManager>(loaded!);
        GameInstance.confgis = tables;
        tables.Init();
        // Written by the worker and read here frame by frame, hence the Volatile calls; a captured
        // local can't be declared volatile. At 0.4 the bar stands at 25 + 55 * 0.4 = 47.
        var progress = 0f;
        var analysis = QvThread.Run(() => tables.Analyze(value => Volatile.Write(ref progress, value)));
        while (!analysis.Done)
        {
            SetProgressView(AnalysisBegins + AnalysisShare * Volatile.Read(ref progress));
            yield return null;
        }
        analysis.Take();

        var folder = $"zlanguage/{ServiceInfo.Language}/lan/";
        yield return LoadTable(folder + "strshenhedb.asset", folder + "strdb.asset", Random.Shared.Next(), item => loaded = item);
        GameInstance.strConfgis = Take<StrDBConfigManager>(loaded!);
        GameInstance.strConfgis.Init();
        if (Builtin.Get<TextAsset>($"ZLanguage/{ServiceInfo.Language}/{nameof(StringManager)}") is { } words)
            StringManager.instance.Init(words);
        // Listeners may read both sets of tables, so this waits until confgis and strConfgis are
        // filled.
        GameInstance.signals.packet.DBFileLoadReady.Dispatch();
        SetProgressView(TablesReady);
        Log.Write(LogLevel.INFO, "===============>>> 处理客户端配置文件完成", []);
    }

    /// <summary>A client in review has tables of its own, where there are any.</summary>
    private static IEnumerator LoadTable(string inReview, string otherwise, int version, Action<DownloadItem> loaded)
    {
        DownloadItem? item = null;
        if (GameInstance.model.login.IsCheckModeStatus())
        {
            item = Request(inReview, version);
            while (!item.IsDone)
                yield return null;
        }
        // Null means the client isn't in review, an error that the review's table couldn't be had.
        // Both lead to the ordinary table.
        if (item is null or { hasError: true })
        {
            item = Request(otherwise, version);
            while (!item.IsDone)
                yield return null;
        }
        loaded(item);
    }

    private static IEnumerator LoadFont()
    {
        var resource = LanResourceManager.LoadResource(MainFont, null);
        while (resource is { IsToAssets: false })
            yield return null;
        // Without it, texts are drawn with the machine's own fonts.
        if (resource?.res is Font font)
            Font.Default = font;
    }

    /// <summary>
    /// Returns without waiting; callers poll IsDone. A random version gets round the cache, and
    /// since Random.Next gives no negative number, the cast keeps its value.
    /// </summary>
    private static DownloadItem Request(string url, int version)
    {
        var item = DownloadManager.GetDownload(url, (uint)version, 0, 0, false, 1, false);
        item.loadType = EAssetDownloadType.ELoadFromCacheOrDownload;
        return item;
    }

    /// <summary>
    /// Throws for a missing asset as for one of another type. The address as message matters: Watch
    /// shows the message of an InvalidDataException as the thing to repair.
    /// </summary>
    private static T Take<T>(DownloadItem item) where T : class =>
        item.ToAssets() as T ?? throw new InvalidDataException(item.url);

    // ---- scene and features ----

    private void LoadSceneComplete()
    {
        StartWatched(LoadNextSceneResource2());
        LoadNextSceneResource();
    }

    private void LoadNextSceneResource()
    {
        ResourceManager.LoadResource(ResourceScene.ResTypeName, MainScene, null);
        var background = GameInstance.confgis.cfgSceneBgMgr.ItemTable.Values.FirstOrDefault();
        // A missing row, a path that is no number and 0 all mean no background: TryParse sets 0
        // when it fails, and LoadNextSceneResource2 then skips the wait.
        if (uint.TryParse(background?.FilePath, out firstLoadTexture) && firstLoadTexture != 0)
            ResourceManager.LoadResource(ResourceTexture.ResTypeName, ResourceTexture.ChangeToRealID(BackgroundTextures, firstLoadTexture), null);
        if (ConfigFile.instance.isFirstInstall)
            PlatformHelp.SdkManager.thirdSDKStatistics("FirstInstallStatistics", new Dictionary<string, string> { ["Procress"] = "EndLoadRes" }, false);
        ResourceManager.LoadResource(ResourcePanel.ResTypeName, LoginPanel, null);
    }

    private IEnumerator InitGameMgr()
    {
        EventManager.instance.Init();
        yield return null;
        GameInstance.ui.Init();
        yield return null;
        yield return QVLogicWorld.instance.Init();
        // Watched on its own, because the watch over InitGameMgr ends with it while the scripts
        // may still be loading.
        StartWatched(LuaBoot.LoadLua(missing => AskForRepair(missing)));
    }

    private IEnumerator LoadNextSceneResource2()
    {
        StartWatched(InitGameMgr());
        yield return Preload();
        // Taken off before it is put on, so the handler is attached once even if the loading is
        // run again; taking off an absent one does nothing.
        MyExpception.NewErrorEvent -= Statistics.ReportBug;
        MyExpception.NewErrorEvent += Statistics.ReportBug;
        ServiceInfo.SetDefault();

        yield return startupFacade(new LoginFacade());
        yield return startupFacade(new SceneFacade());
        yield return startupFacade(new EngineFacade());
        yield return startupFacade(new BattleFacade());
        yield return startupFacade(new DialogFacade());
        yield return startupFacade(new UnLockFacade());
        yield return startupFacade(new FlyFacade());
        yield return startupFacade(new TarvokPlatformFacade());
        yield return startupFacade(new BagFacade());

        yield return Await(ResourceScene.ResTypeName, MainScene);
        yield return Await(ResourcePanel.ResTypeName, LoginPanel);
        // Waited for but not checked as Await does: without its background the game can still go
        // on.
        if (firstLoadTexture != 0)
            yield return ResourceManager.WaitResourceLoaded(ResourceTexture.ResTypeName, ResourceTexture.ChangeToRealID(BackgroundTextures, firstLoadTexture));
        yield return LuaBoot.InitFacades();

        SetProgressView(100);
        // Hidden before LoadLevel, whose coroutine sets these fields to null; afterwards the calls
        // would be skipped and the bar would stay.
        ProgressSlider?.Owner.SetActive(false);
        ProgressBox?.SetActive(false);
        infoText?.Owner.SetActive(false);
        LoadLevel();
    }

    /// <summary>Waits for something without which the player would stand before an empty screen.</summary>
    private static IEnumerator Await(string kind, uint id)
    {
        yield return ResourceManager.WaitResourceLoaded(kind, id);
        // A resource without res passes if it is marked isSkipAsset. Otherwise a missing resource,
        // an error or an empty res ends the loading with the question of a repair.
        if (ResourceManager.GetResource(kind, id) is not { hasError: false } resource || resource is { isSkipAsset: false, res: null })
            throw new InvalidDataException($"{kind} {id}");
        // Later, a damaged asset would only be missing from the picture.
        var packages = resource.GatherDownloadItem().Select(static item => item.sourceAB).OfType<Package>().ToList();
        // A worker looks through the packages while frames go on. It stops at the first damaged
        // one, whose name goes into the message.
        var checking = QvThread.Run(() => packages.Find(static package => package.FindDamage() != null));
        yield return checking;
        if (checking.Take() is { } damaged)
            throw new InvalidDataException($"{kind} {id} ({damaged.Name})");
    }

    private IEnumerator Preload()
    {
        var shown = TablesReady;
        foreach (var row in GameInstance.confgis.cfgPreloadLoadResMgr.list)
        {
            if (ResourceManager.GetResource(row.type, row.id) is not { } resource)
                continue;
            resource.isLock = true;
            if (row.isPreload == 0)
                continue;
            ResourceManager.LoadResourceByRes(resource, null);
            while (!resource.IsToAssets)
            {
                // Each frame adds 1, over all rows together, from 80. A first frame with load
                // progress 0.5 shows 81.5; after 18 frames shown rests at 98 and the bar at 99, so
                // that 100 is left for the end.
                shown = Math.Min(shown + 1, LastPreload);
                SetProgressView(shown < LastPreload ? shown + resource.GetLoadProgress() : LastPreload + 1);
                yield return null;
            }
        }
    }

    /// <summary>
    /// Two frames pass before each start, so the screen is drawn between the facades and their work
    /// isn't piled into one frame.
    /// </summary>
    private static IEnumerator startupFacade(QVFacade facade)
    {
        yield return null;
        yield return null;
        facade.Startup();
    }

    private void LoadLevel()
    {
        ERegisterProcessSts.Report(ERegisterProcessSts.ClickContinue);
        CoroutineManager.StartCoroutine(LoadLevelIE());
        if (!PlatformHelp.SdkManager.m_sdkConfig.loginOnLoaded)
            CoroutineManager.StartCoroutine(StartLoginSdk());
    }

    private IEnumerator LoadLevelIE()
    {
        // The hint task ends by this, too.
        infoText = DesText = VersionText = TipContent = null;
        ProgressSlider = null;
        ProgressBox = Tip = null;
        TipSureBtn = TipCancelBtn = null;

        Log.Write(LogLevel.INFO, "===============>>>go场景加载", []);
        m_loadEffect.Alive()?.SetParent(root.Parent?.Parent);
        m_loadEffect = null;
        var load = Scenes.LoadAsync("go");
        while (!load.Done)
            yield return null;
        // The tip's controls are already let go, so the fault goes to the platform's callback.
        // m_bGoInit isn't set, since the scene isn't there.
        if (load.Failed)
        {
            PlatformHelp.SdkManager.errorCallBack?.Invoke("The main scene can't be loaded");
            yield break;
        }
        yield return null;
        LuaScriptMgr.Instance.m_bGoInit = true;
    }

    /// <summary>The platform's login may open panels, which need the main scene.</summary>
    private static IEnumerator StartLoginSdk()
    {
        yield return null;
        while (LogicApp.instance.Alive() is null)
            yield return null;
        if (!GameInstance.model.login.sdkData.IsLogining)
            PlatformHelp.SdkManager.LoginSdk();
    }

    private static bool OnCompareVersionAndDownLoad(string url, bool callLoad, bool isPassiveDownload) =>
        VersionResourceDownLoad.CompareVersionAndDownLoad(url, callLoad, isPassiveDownload, 0);

    /// <summary>Something that the game can't do without is missing or broken: offers to begin again from the packaged data.</summary>
    private void AskForRepair(string what, string detail = "")
    {
        Log.Write(LogLevel.ERROR, "The loading can't go on: {0}{1}", [what, detail]);
        ErrorText?.Text = detail;
        ShowTip(Text(52) + what.ToLower(CultureInfo.InvariantCulture), Repair, QuiteGame);
    }

    private void Repair()
    {
        // The resource folder was chosen when LoadResConfig ran, so the deletion counts from the
        // next start on; that is why the tip offers nothing but quitting.
        ConfigFile.instance.DeleteInstalled();
        ErrorText?.Text = "";
        ShowTip(Text(53), QuiteGame);
    }
}
