namespace Game;

/// <summary>The small board at half height of a world object, for short hints.</summary>
public class ObjectHalf : UIBaseView
{
    public Vector3 originalScale { get; private set; }

    public override bool Init()
    {
        base.Init();
        originalScale = Owner.LocalScale;
        return true;
    }
}
