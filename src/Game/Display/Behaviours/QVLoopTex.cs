namespace Game;

/// <summary>Scrolls the texture of a widget upwards without end. The texture has to repeat.</summary>
public class QVLoopTex : Component
{
    private const float Longest = 300;

    /// <summary>Seconds for one whole texture.</summary>
    [Stored] public float Speed = 1;

    [Stored] public bool isStop;

    private TextureWidget? tex;

    /// <summary>Textures a second.</summary>
    public float Interval { get; private set; } = 1;

    public void SetSpeed(float speed)
    {
        Speed = speed > 0 ? speed : 1;
        SetInterval();
    }

    public void SetInterval() => Interval = 1 / Speed;

    /// <summary>Holds still, with the whole texture shown.</summary>
    public void StopLoop()
    {
        isStop = true;
        Show(0);
    }

    public void StartLoop() => isStop = false;

    protected override void OnStart() => SetSpeed(Speed);

    protected override void OnFrame()
    {
        if (isStop || Widget is not { } widget)
            return;
        var next = widget.UvRect.y + Clock.Delta * Interval;
        Show(next > Longest ? 0 : next);
    }

    private TextureWidget? Widget => tex ??= GetComponent<TextureWidget>();

    private void Show(float y)
    {
        if (Widget is { } widget)
            widget.UvRect = new Rect(0, y, 1, 1);
    }
}
