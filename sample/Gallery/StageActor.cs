/*
 * Shows one stray at a time and moves it round a ring. Open must come first: it stores the art and
 * names, adds the voice and calls ShowNext, which swaps the body and has it appear. Do starts
 * clips and effects, and OnFrame asks the Animation which clip plays to set the pace, so stopping
 * a walk needs only another move.
 */
namespace Sample.Gallery;

/// <summary>The stray on the stage: walks in a ring, strikes, casts, and gives way to the next.</summary>
public sealed class StageActor : Component
{
    private const float RingSize = 2.2f;

    private Package package = null!;
    private IReadOnlyList<string> strays = [];
    private SceneObject? body;
    /// <summary>
    /// Starts at -1 so that the first ShowNext lands on index 0.
    /// </summary>
    private int shown = -1;
    private float around;

    public static IReadOnlyList<string> Moves { get; } = ["Idle", "Walk", "Run", "Attack1", "Attack2", "Cast", "Dead", "Appear"];

    public string Shown => strays[shown];
    public Animation? Animation { get; private set; }
    public AudioSource Voice { get; private set; } = null!;

    /// <summary>The magic that shows now.</summary>
    public SceneObject? Effect { get; private set; }

    public void Open(Package art, IReadOnlyList<string> names)
    {
        (package, strays) = (art, names);
        Voice = Owner.AddComponent<AudioSource>();
        ShowNext();
    }

    public void ShowNext()
    {
        shown = (shown + 1) % strays.Count;
        body?.Destroy();
        body = package.Get<SceneObject>($"Art/Creatures/{Shown}")!.Clone(Owner);
        Animation = body.GetComponent<Animation>();
        Voice.Clip = package.Get<AudioClip>($"Art/Sounds/{Shown}");
        Voice.Play();
        Do("Appear");
    }

    public void Do(string move)
    {
        if (move is "Idle")
            Animation!.CrossFade(move, 0.3f);
        else
            Animation!.Play(move);
        // Passing moves fall back to Idle; the four named here stay until the next call.
        if (move is not ("Idle" or "Walk" or "Run" or "Dead"))
            Animation.PlayQueued("Idle");
        if (move is "Cast" or "Attack1")
            Effect = package.Get<SceneObject>(move == "Cast" ? "Art/Effects/cast_star" : "Art/Effects/hit_ember")!.Clone(Owner);
        if (move == "Attack1")
            Effect!.LocalPosition = new Vector3(0, 0.7f, 1.3f);
    }

    protected override void OnFrame()
    {
        // While a walk fades into Idle both clips play, and the actor already stands.
        var speed = Animation!.IsPlayingClip("Run") ? 3.2f : Animation.IsPlayingClip("Walk") && !Animation.IsPlayingClip("Idle") ? 1.1f : 0;
        // Speed over radius gives radians per second: 1.1 / 2.2 = 0.5 for a walk.
        around += speed / RingSize * Clock.Delta;
        // Taking the radius off z puts angle 0 at the parent's origin.
        Owner.LocalPosition = new Vector3(MathF.Sin(around), 0, MathF.Cos(around)) * RingSize - new Vector3(0, 0, RingSize);
        Owner.LocalEulerAngles = new Vector3(0, around * Angles.ToDegrees + 90 - (speed == 0 ? 60 : 0), 0);
    }
}
