using System.Globalization;

namespace Game;

/// <summary>Shows how many frames a second the game makes, measured in game time: at double speed it shows twice as many.</summary>
public class FPSM : Component
{
    private const float SecondsBetweenTexts = 2;

    [Stored] public Label? F_label;

    /// <summary>Room for a second figure.</summary>
    [Stored] public Label? M_label;

    [Stored] public float _updateInterval = 1;

    private float _accum;
    private int _frames;
    private float _timeLeft;

    public void CallAndroid() => M_label.Alive()?.Text = GetMemory();

    public string GetMemory() => "";

    protected override void OnStart()
    {
        _timeLeft = _updateInterval;
        InvokeRepeating(nameof(CallAndroid), SecondsBetweenTexts, SecondsBetweenTexts);
    }

    protected override void OnFrame()
    {
        if (Clock.UnscaledDelta <= 0)
            return;
        _timeLeft -= Clock.UnscaledDelta;
        _accum += Clock.Scale / Clock.UnscaledDelta;
        _frames++;
        if (_timeLeft > 0)
            return;
        F_label.Alive()?.Text = string.Create(CultureInfo.InvariantCulture, $"{_accum / _frames:F2}FPS");
        (_accum, _frames, _timeLeft) = (0, 0, _updateInterval);
    }
}
