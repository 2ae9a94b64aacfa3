namespace Game;

/// <summary>
/// A visual effect by id. It can be placed, hung up and given things to carry before its template is loaded. Effects with a
/// lifetime end by themselves and say so.
/// </summary>
public class QVG3dEffect : QVG3dDynObject
{
    public delegate void OnEffectLoaded(QVG3dEffect effect);

    private static uint mRunNumber;

    private readonly Dictionary<Renderer, int> mDeepObj = [];
    private OnEffectLoaded? mEffectLoaded;
    private SceneObject? mEffGO;
    private int mDeep;
    private int build;

    public QVG3dEffect(uint nId, OnEffectLoaded? handle = null, bool bDontDestroyOnLoad = false)
    {
        m_bDontDestroyOnLoad = bDontDestroyOnLoad;
        mEffectLoaded = handle;
        RefreshDynObject(nId);
    }

    /// <summary>The load has ended, with or without something to show.</summary>
    public bool bDone { get; private set; }

    public bool bPlayOver { get; private set; }

    /// <summary>Called once, when the effect ends.</summary>
    public Action? onEffectPlayOver { get; set; }

    /// <summary>Scales the particles and leaves the rest.</summary>
    public float EffectScale
    {
        get => m_gameObject.Alive()?.GetComponent<Engine.EffectScale>()?.Scale ?? 1;
        set
        {
            if (m_gameObject.Alive()?.GetOrAddComponent<Engine.EffectScale>() is not { } scale)
                return;
            scale.Scale = value;
            scale.ScalesObject = false;
        }
    }

    public SceneObject? GetEffGo() => mEffGO.Alive();

    public override void RefreshDynObject(uint id)
    {
        if (id == m_nId)
            return;
        m_nId = id;
        build++;
        Forget();
        NewGameObject($"Effect_{id}_{mRunNumber++}");
        (bDone, bPlayOver) = (false, false);
        m_DynObject = ResourceManager.GetResource(ResourceEffect.ResTypeName, id);
        if (m_DynObject is null)
            Log.Write(LogLevel.ERROR, "cant find Effect ID {0}", [id]);
        else
            ResourceManager.LoadResource(ResourceEffect.ResTypeName, id, OnLoaded);
    }

    /// <summary>Hangs an object on the effect, now or as soon as it is there.</summary>
    public void AttachToMainGameObject(SceneObject go) => WhenLoaded(effect =>
    {
        if (go.Alive() is null)
            return;
        go.SetParent(effect);
        go.LocalPosition = Vector3.Zero;
        go.LocalRotation = Quaternion.Identity;
    });

    /// <summary>Plays some frames of a clip on the effect, now or as soon as it is there.</summary>
    public void AttachAnimation(AnimationClip ani, int start, int end, bool reverse) =>
        WhenLoaded(effect => QVAnimationManager.AttachToAnimation(effect, ani, start, end, reverse));

    public void AttachAnimationByID(uint aniID, int start, int end, bool reverse) =>
        ResourceManager.LoadResource(ResourceAnimation.ResTypeName, aniID, entry =>
        {
            if (entry.res is AnimationClip clip)
                AttachAnimation(clip, start, end, reverse);
        });

    public void FlyFromTo(SceneObject? fromTran, SceneObject? toTran, float speed, float HWRate, float flown = 0, bool endsThere = false)
    {
        if (fromTran.Alive() is { } from && toTran.Alive() is { } to)
            FlyFromTo(from.Position, to.Position, speed, HWRate, flown, endsThere);
    }

    /// <summary>Carries the effect along an arc that rises by <paramref name="HWRate"/> of its width.</summary>
    public void FlyFromTo(Vector3 from, Vector3 to, float speed, float HWRate, float flown = 0, bool endsThere = false)
    {
        if (m_gameObject.Alive()?.AddComponent<EffectFlight>() is { } flight)
            (flight.From, flight.To, flight.Speed, flight.HeightRate, flight.Flown, flight.Arrived) = (from, to, speed, HWRate, flown, endsThere ? End : null);
    }

    /// <summary>Moves the whole effect forward among what is drawn in order, such as panels.</summary>
    public void SetDeep(int value)
    {
        if (value == mDeep)
            return;
        mDeep = value;
        ApplyDeep();
    }

    public override void Destroy(bool bDestroyAll)
    {
        Forget()?.Destroy();
        base.Destroy(bDestroyAll);
    }

    private void OnLoaded(QVResourceBase entry)
    {
        // The answer to an earlier id may come late.
        if (entry != m_DynObject)
            return;
        bDone = true;
        if (bPlayOver)
            return;
        if (entry.res is not SceneObject template)
        {
            Log.Write(LogLevel.WARN, "XG3dEffect, wrong resource: {0}", [m_nId]);
            return;
        }
        if (mEffGO.Alive() != null || m_gameObject.Alive() is null)
            return;
        Layer = template.Layer;
        var effect = mEffGO = XUtil.Instantiate(template, m_gameObject)!;
        ResourceManager.AddCitedCount(entry, effect);
        effect.LocalScale = template.LocalScale;
        effect.SetLayerDeep(Layer);
        Show(effect);

        mEffectLoaded?.Invoke(this);
        if (mEffGO.Alive() is null)
            return;
        ApplyDeep();
        if (effect.GetComponent<EffectLifetime>() is not { Seconds: > 0 } lifetime)
            return;
        lifetime.Enabled = true;
        var current = build;
        effect.AddComponent<DestroyNotice>().Destroyed = () =>
        {
            // An instance that a new id has replaced must not end its successor.
            if (current == build)
                End();
        };
    }

    private void End()
    {
        bPlayOver = true;
        var (report, ended) = (onEffectPlayOver, build);
        onEffectPlayOver = null;
        report?.Invoke();
        // Whoever heard of it may have given it a new id.
        if (build == ended)
            Destroy(true);
    }

    private void WhenLoaded(Action<SceneObject> action)
    {
        if (!bDone)
            mEffectLoaded += effect => action(effect.mEffGO!);
        else if (GetEffGo() is { } effect)
            action(effect);
    }

    private SceneObject? Forget()
    {
        var last = mEffGO;
        ResourceManager.ReduceCitedCount(last);
        mEffGO = null;
        mDeepObj.Clear();
        return last;
    }

    private void ApplyDeep()
    {
        if (mDeep == 0 || GetEffGo() is not { } effect)
            return;
        foreach (var renderer in effect.GetComponentsInChildren<Renderer>())
        {
            mDeepObj.TryAdd(renderer, renderer.SortingOrder);
            renderer.SortingOrder = mDeepObj[renderer] + mDeep;
        }
    }

    private static void Show(SceneObject part)
    {
        part.SetActive(true);
        foreach (var child in part.Children)
            Show(child);
    }
}
