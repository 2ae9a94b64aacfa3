namespace Game;

/// <summary>
/// The client's one script state: opens it, loads the script files, boots them and calls their functions by name.
/// Any thread may call; the state lets one in at a time.
/// </summary>
[ClosedToScripts]
public sealed class LuaScriptMgr
{
    private static readonly Lock creating = new();
    private static LuaScriptMgr? instance;

    public readonly LuaState lua;
    public readonly HashSet<string> fileList = [];
    public readonly Dictionary<string, LuaFunction> dict = [];
    public LuaFunction? updateFunc;
    public LuaFunction? lateUpdateFunc;
    public LuaFunction? fixedUpdateFunc;
    public LuaFunction? levelLoaded;

    /// <summary>The scripts have reported their resources ready.</summary>
    public volatile bool m_bLuaInit;

    /// <summary>The script facades are ready; from now on scripts get their frames.</summary>
    public volatile bool m_bInit;

    /// <summary>The main scene has been loaded.</summary>
    public volatile bool m_bGoInit;

    internal LuaScriptMgr()
    {
        lua = new LuaState(new LuaStateOptions
        {
            ReadModule = ReadModule,
            Print = LuaConsole.Log,
            Report = LuaConsole.Report,
            IsGone = static value => value is IMortal { IsDestroyed: true },
            OpenAssemblies = [typeof(LuaScriptMgr).Assembly, typeof(LuaState).Assembly, typeof(SceneObject).Assembly],
        });
        LuaEngineValues.Register(lua);
        lua.SetFunction("import", (string name) => LuaBinder.Import(lua, name));
        lua.SetGlobal("_LuaScriptMgr", 0);
    }

    public static LuaScriptMgr Instance
    {
        get
        {
            if (Volatile.Read(ref instance) is { } ready)
                return ready;
            lock (creating)
                return instance ??= new LuaScriptMgr();
        }
    }

    /// <summary>Whether anyone has asked for the state yet; asking for <see cref="Instance"/> makes it.</summary>
    public static bool Exists => instance != null;

    /// <summary>References of script values that the runtime has collected, waiting for the next visitor of the state.</summary>
    public static LockFreeQueue<LuaRef> refGCList => Instance.lua.Finalised;

    /// <summary>Base classes that registered classes have, but that scripts have not registered yet.</summary>
    public static HashSet<Type> checkBaseType { get; } = [];

    public static LuaFunction? traceback { get; private set; }

    /// <summary>Reads a module's file. The name counts as read even when the file is missing.</summary>
    public byte[]? Loader(string name) => ReadModule(name)?.Text;

    /// <summary>Runs a module unless it has been read before.</summary>
    public object?[]? DoFile(string name)
    {
        lock (fileList)
        {
            if (fileList.Contains(name))
                return null;
        }

        if (ReadModule(name) is var (text, path))
            return lua.Run(text, path);

        LuaConsole.LogError($"Loader lua file failed: {name}");
        var folders = Util.GetLuaPaths();
        for (var i = 0; i < Math.Min(folders.Count, 2); i++)
            LuaConsole.LogError($"lua path{i + 1} = {folders[i]}");
        return null;
    }

    public void PreStart() => DoFile("System.Global");

    /// <summary>The names of the scripts' import functions, in the order of their table.</summary>
    public ICollection<object?> GetWrapLists()
    {
        if (CallLuaFunction("Wrap_ImportList", []) is not [LuaTable names, ..])
            throw new LuaScriptException("Wrap_ImportList must return a table of function names");
        return names.ToList().ConvertAll(pair => pair.Value);
    }

    public void Start()
    {
        PublishLayers();
        foreach (var missing in lua.ResolveValues())
            ReportMissing(missing);
        traceback = Find("traceback");

        DoFile("System.Main");
        updateFunc = Find("Update");
        lateUpdateFunc = Find("LateUpdate");
        fixedUpdateFunc = Find("FixedUpdate");
        levelLoaded = Find("OnLevelWasLoaded");
        CallLuaFunction("Main", []);

        foreach (var type in checkBaseType)
            LuaConsole.LogWarning($"BaseType {type.Name} not register to lua");
        checkBaseType.Clear();
    }

    /// <summary>
    /// Calls a global function, or one inside tables by a dotted name. There is no result when it does not exist;
    /// a script's error reaches the caller as a <see cref="LuaScriptException"/>.
    /// </summary>
    public object?[]? CallLuaFunction(string name, object?[] args) => lua.Call(name, args);

    public bool IsFuncExists(string name) => lua.HasFunction(name);

    public void Update()
    {
        LuaHook.Run(updateFunc, Clock.Delta, Clock.UnscaledDelta);
        lua.ReleaseFinalised();
    }

    public void LateUpate() => LuaHook.Run(lateUpdateFunc);

    public void FixedUpdate() => LuaHook.Run(fixedUpdateFunc, Clock.FixedStep);

    public void LuaGC(params string[] ignored) => lua.Collect();

    /// <summary>Closes the state, so that a test or a restart begins with a new one.</summary>
    internal static void Reset()
    {
        lock (creating)
        {
            instance?.lua.Dispose();
            instance = null;
            checkBaseType.Clear();
        }
    }

    private (byte[] Text, string Path)? ReadModule(string name)
    {
        lock (fileList)
            fileList.Add(name);
        var path = Util.LuaPath(name);
        return path.Length == 0 ? null : (File.ReadAllBytes(path), path);
    }

    private void PublishLayers()
    {
        var layers = lua.GetGlobal("Layer") as LuaTable ?? (LuaTable)lua.Run("Layer = {} return Layer")[0]!;
        for (var layer = 0; layer < Layers.Count; layer++)
        {
            if (Layers.NameOf(layer) is { Length: > 0 } name)
                layers[name] = layer;
        }
    }

    private LuaFunction? Find(string name)
    {
        if (dict.TryGetValue(name, out var known))
            return known;
        if (lua.FindFunction(name) is { } found)
            return dict[name] = found;
        ReportMissing(name);
        return null;
    }

    private static void ReportMissing(string name) => LuaConsole.LogError($"Lua function {name} not exists");
}
