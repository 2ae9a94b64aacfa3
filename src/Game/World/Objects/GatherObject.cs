namespace Game;

/// <summary>Something to gather. Touched, it lets the hero come and look at it.</summary>
public class GatherObject : QVGameObject
{
    public GatherObject(uint id) : base(id)
    {
        ObjectType = EObjectType.GatherObject;
    }

    public static GatherObject Create(uint id) => new(id);

    public override void OnModelLoaded()
    {
        base.OnModelLoaded();
        ObjectModel?.AddBehaviourListener(EBehaviourType.e_BehaviourType_GatherObject, this);
    }

    public override void QVOnMouseUpAsButton(int mouseCode) => CallHero(mouseCode);
}
