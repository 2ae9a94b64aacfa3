namespace Engine;

/// <summary>What a tween does after one run: from the start again, back and forth, or on from where it ended.</summary>
public enum LoopKind
{
    Restart = 0,
    Yoyo = 1,
    Incremental = 2,
}
