namespace Game;

/// <summary>The small board at half height of a world object, for short hints.</summary>
public class ObjectHalf : UIBaseView
{
    /// <summary>A sample for each <see cref="EObjectHalfHintType"/>.</summary>
    [Stored] public Label?[] HalfHint = [];

    public Vector3 originalScale { get; private set; }

    public override bool Init()
    {
        base.Init();
        originalScale = Owner.LocalScale;
        return true;
    }

    public void FlyHalfHint(EObjectHalfHintType type, string text) =>
        FlyingText.Fly(FlyingText.Copy(HalfHint.ElementAtOrDefault((int)type), text));

    public void SetScale(float f) => Owner.LocalScale = originalScale * f;
}
