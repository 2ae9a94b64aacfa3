using System.Collections;

namespace Sample.Gallery;

/// <summary>
/// The client's main scene on the built packages, without servers and login: a place to look at panels as the game shows
/// them. A line of script says what to show.
/// </summary>
public sealed class ClientStage : Component
{
    public const uint MainScene = 1010000;

    private string script = "";

    /// <summary>The script has run.</summary>
    public bool IsReady { get; private set; }

    public static ClientStage Open(string packaged, string scripts, string script)
    {
        Folders.Packaged = packaged;
        Folders.Persistent = Directory.CreateTempSubdirectory("stage").FullName;
        File.WriteAllText(Folders.Persistent + "/luacfg_res.ini", "System/Wrap.lua\nStart.lua\n");
        Util.luaPaths.Add(scripts + "/");
        Util.luaPaths.Add(Folders.Persistent + "/");
        var stage = new SceneObject("Stage") { Persistent = true }.AddComponent<ClientStage>();
        stage.script = script;
        stage.StartRoutine(stage.Prepare());
        return stage;
    }

    private IEnumerator Prepare()
    {
        var packages = SamplePackages.Open();
        while (!packages.IsReady)
            yield return null;
        var tables = new SampleTables();
        (GameInstance.confgis, GameInstance.strConfgis) = (tables.Design, tables.Texts[ServiceInfo.Language]);
        FillBag(tables.Design);
        GameInstance.audioMgr.init(true, 1, true, 1);
        GameInstance.ui.Init();
        Builtin.RegisterScenes();
        new SceneFacade().Startup();
        new DialogFacade().Startup();
        new FlyFacade().Startup();
        new LoginFacade().Startup();
        new TarvokPlatformFacade().Startup();
        yield return StartRoutine(LuaBoot.LoadLua(static missing => EngineLog.Error($"{missing} is missing")));
        yield return StartRoutine(LuaBoot.InitFacades());

        var scene = (ResourceScene)ResourceManager.LoadResource(ResourceScene.ResTypeName, MainScene, null)!;
        while (!scene.IsToAssets)
            yield return null;
        // Added, so that whoever opened the stage stays.
        Scenes.LoadAsync(scene.SceneName, true);
        while (GameInstance.ui.mWindowMask is null)
            yield return null;
        LuaScriptMgr.Instance.lua.Run(script, "--script");
        IsReady = true;
    }

    /// <summary>Some of everything, as a server would send it.</summary>
    private static void FillBag(DBConfigManager tables)
    {
        uint number = 0;
        foreach (var item in tables.cfgSkillBookMgr.ItemTable.Values)
            GameInstance.model.bag.AddItem(new ItemInfo { nId = ++number, nModelId = item.id, nAmount = (ushort)Math.Min(item.amount_limit, number * number) });
    }
}
