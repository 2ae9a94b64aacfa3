namespace Engine;

/// <summary>What a widget's tween does at its end.</summary>
public enum TweenStyle
{
    Once = 0,
    Loop = 1,
    PingPong = 2,
}
