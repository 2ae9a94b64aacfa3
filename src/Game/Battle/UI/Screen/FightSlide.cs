namespace Game;

/// <summary>Moves something on the battle's screen out of view and back, along the vertical axis.</summary>
/// <param name="way">From its place to where it can't be seen.</param>
public sealed class FightSlide(SceneObject? part, Vector3 home, float way)
{
    private const float Seconds = 0.3f;

    public FightSlide(SceneObject? part, float way) : this(part, part.Alive()?.LocalPosition ?? Vector3.Zero, way)
    {
    }

    public Vector3 Home => home;

    public void Move(bool isIn)
    {
        if (part.Alive() is not { } target)
            return;
        Tweens.Kill(target);
        Tweens.MoveLocalY(target, isIn ? home.y : home.y + way, Seconds);
    }

    /// <summary>Puts it there at once.</summary>
    public void Place(bool isIn)
    {
        if (part.Alive() is not { } target)
            return;
        Tweens.Kill(target);
        target.LocalPosition = isIn ? home : home + new Vector3(0, way, 0);
    }
}
