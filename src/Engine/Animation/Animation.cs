namespace Engine;

/// <summary>Plays clips by name on its object and everything below it.</summary>
public sealed class Animation : Component
{
    private static readonly List<Animation> Running = [];
    private readonly List<AnimationState> states = [];
    private readonly Queue<(AnimationState State, float Fade)> waiting = [];
    private bool isReady;

    [Stored] public AnimationClip?[] Clips { get; set; } = [];

    /// <summary>Played as soon as the object shows.</summary>
    [Stored] public AnimationClip? Clip { get; set; }

    [Stored] public bool PlayAutomatically { get; set; } = true;

    /// <summary>For clips whose own state does not say.</summary>
    [Stored] public PlayMode Mode { get; set; }

    public IReadOnlyList<AnimationState> States
    {
        get
        {
            Prepare();
            return states;
        }
    }

    public bool IsPlaying
    {
        get
        {
            foreach (var state in states)
            {
                if (state.Enabled)
                    return true;
            }
            return false;
        }
    }

    /// <summary>The clip of that name; null when the object has none.</summary>
    public AnimationState? this[string name]
    {
        get
        {
            Prepare();
            foreach (var state in states)
            {
                if (state.Name == name)
                    return state;
            }
            return null;
        }
    }

    /// <summary>Adds a clip, in place of an earlier one of that name.</summary>
    public void Add(AnimationClip clip, string? name = null)
    {
        Prepare();
        name ??= clip.Name;
        states.RemoveAll(state => state.Name == name);
        states.Add(new AnimationState(name, clip, Owner));
    }

    public bool IsPlayingClip(string name) => this[name] is { Enabled: true };

    /// <summary>Plays a clip at once in place of all others; one that plays already goes on. False when there is none of that name.</summary>
    public bool Play(string name)
    {
        if (this[name] is not { } next)
            return false;
        waiting.Clear();
        foreach (var state in states)
        {
            if (state != next)
                state.Stop();
        }
        next.Start(0);
        Pose();
        return true;
    }

    /// <summary>Plays a clip while the others fade away.</summary>
    public bool CrossFade(string name, float seconds = 0.3f)
    {
        if (seconds <= 0)
            return Play(name);
        if (this[name] is not { } next)
            return false;
        waiting.Clear();
        Fade(next, seconds);
        return true;
    }

    /// <summary>Plays a clip when the ones that play now have ended; at once when none does.</summary>
    public bool PlayQueued(string name, float fade = 0)
    {
        if (this[name] is not { } next)
            return false;
        if (!IsPlaying)
            return Play(name);
        waiting.Enqueue((next, fade));
        return true;
    }

    public void Stop()
    {
        waiting.Clear();
        foreach (var state in states)
            state.Stop();
    }

    /// <summary>Sets every clip back to its start without stopping it.</summary>
    public void Rewind()
    {
        foreach (var state in states)
            state.Time = 0;
    }

    /// <summary>Goes on where another object is in its clips of the same names, so that both move as one from now on.</summary>
    public void KeepTimeWith(Animation leader)
    {
        foreach (var state in States)
        {
            if (leader[state.Name] is { } model)
                state.Follow(model);
            else
                state.Stop();
        }
        waiting.Clear();
        foreach (var (state, fade) in leader.waiting)
        {
            if (this[state.Name] is { } own)
                waiting.Enqueue((own, fade));
        }
        Pose();
    }

    /// <summary>Takes the pose of the playing clips now.</summary>
    public void Pose()
    {
        var sum = 0f;
        foreach (var state in states)
        {
            if (!state.Enabled || state.Weight <= 0)
                continue;
            sum += state.Weight;
            state.Apply(Mode, state.Weight / sum);
        }
    }

    protected internal override void OnEnabled()
    {
        Running.Add(this);
        if (PlayAutomatically && Clip.Alive() is { } clip && !IsPlaying)
            Play(clip.Name);
    }

    protected internal override void OnDisabled() => Running.Remove(this);

    internal static void StepAll()
    {
        for (var i = 0; i < Running.Count; i++)
            Running[i].Step();
    }

    private void Step()
    {
        foreach (var state in states)
        {
            if (state.Enabled)
                state.Advance(Clock.Delta, Mode);
        }
        if (waiting.Count > 0 && AllEnded())
        {
            var (next, fade) = waiting.Dequeue();
            next.Time = next.Speed < 0 ? next.Length : 0;
            Fade(next, fade);
        }
        Pose();
    }

    private bool AllEnded()
    {
        foreach (var state in states)
        {
            if (state.Enabled && !state.HasEnded(Mode))
                return false;
        }
        return true;
    }

    private void Fade(AnimationState next, float seconds)
    {
        foreach (var state in states)
        {
            if (state == next || !state.Enabled)
                continue;
            if (seconds > 0)
                state.FadeTo(0, seconds);
            else
                state.Stop();
        }
        next.Start(seconds);
    }

    private void Prepare()
    {
        if (isReady)
            return;
        isReady = true;
        foreach (var clip in Clips.Append(Clip))
        {
            if (clip.Alive() is { } alive && !states.Exists(state => state.Name == alive.Name))
                states.Add(new AnimationState(alive.Name, alive, Owner));
        }
    }
}
