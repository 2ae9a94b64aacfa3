using System.Collections;

namespace Engine;

/// <summary>Loads scenes by name. A replacing load destroys everything that isn't persistent.</summary>
public static class Scenes
{
    private sealed class CodeScene(Action build) : ISceneSource
    {
        public IWaitable? Prepare() => null;
        public void Build() => build();
    }

    private static readonly Dictionary<string, ISceneSource> known = [];

    /// <summary>The name of the last scene that replaced another.</summary>
    public static string Current { get; private set; } = "";

    /// <summary>Raised once per replacing load, after the new objects were created.</summary>
    public static event Action<string>? Loaded;

    public static void Register(string name, ISceneSource source) => known[name] = source;

    public static void Register(string name, Action build) => known[name] = new CodeScene(build);

    public static void Unregister(string name) => known.Remove(name);

    public static bool Exists(string name) => known.ContainsKey(name);

    /// <summary>Replaces the scene before this returns; false when there is none of that name or it is damaged.</summary>
    public static bool Load(string name)
    {
        if (Find(name) is not { } source)
            return false;
        return Enter(name, source, false);
    }

    public static SceneLoad LoadAsync(string name, bool added = false)
    {
        var load = new SceneLoad(name, added);
        Routines.Run.Start(Steps(load));
        return load;
    }

    internal static void Reset()
    {
        Current = "";
        known.Clear();
        Loaded = null;
        LightMap.Scene.Clear();
    }

    private static IEnumerator Steps(SceneLoad load)
    {
        yield return null;
        if (Find(load.Name) is { } source)
        {
            if (source.Prepare() is { } preparing)
            {
                while (!preparing.Done)
                {
                    load.Progress = Math.Min(0.9f, load.Progress + 0.02f);
                    yield return null;
                }
            }
            load.Progress = 0.9f;
            yield return null;
            if (!load.IsCancelled)
                load.Failed = !Enter(load.Name, source, load.Added);
        }
        else
        {
            load.Failed = true;
        }
        load.Progress = 1;
        load.Done = true;
    }

    private static ISceneSource? Find(string name)
    {
        if (known.TryGetValue(name, out var source))
            return source;
        EngineLog.Error($"There is no scene '{name}'; known are: {string.Join(", ", known.Keys.Order())}");
        return null;
    }

    private static bool Enter(string name, ISceneSource source, bool added)
    {
        if (!added)
            Clear();
        var built = true;
        try
        {
            source.Build();
        }
        catch (Exception fault)
        {
            EngineLog.Exception(fault);
            built = false;
        }
        if (added)
            return built;
        // The first scene only has to be on the screen soon.
        if (Current != "")
            Graphics.Prepare();
        Current = name;
        World.Notify(static component => component.OnLevelLoaded());
        if (Loaded is { } loaded)
            Guard.Run(loaded, name);
        return built;
    }

    private static void Clear()
    {
        foreach (var root in World.Roots.ToArray())
            FreePersistent(root);
        foreach (var root in World.Roots.ToArray())
        {
            if (!root.Persistent)
                root.DestroyNow();
        }
        LightMap.Scene.Clear();
    }

    /// <summary>A persistent object survives wherever it hangs: it moves to the top before its parent goes.</summary>
    private static void FreePersistent(SceneObject from)
    {
        if (from.Persistent)
            return;
        for (var i = from.ChildCount - 1; i >= 0; i--)
        {
            var child = from.GetChild(i);
            if (child.Persistent)
                child.SetParent(null);
            else
                FreePersistent(child);
        }
    }
}
