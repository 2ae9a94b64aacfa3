namespace Game;

/// <summary>A world object that behaves and moves.</summary>
public class Character : QVGameObject
{
    /// <summary>World units a second; also the speed at which the run animation plays at its own pace.</summary>
    public const float DEFAULT_RUN_SPEED = 7.2f;

    public Character(uint id) : base(id)
    {
        ObjectType = EObjectType.Character;
    }
}
