namespace Game;

/// <summary>A trainer who stands in the world. Touched, he lets the hero come and look at him.</summary>
public class Trainer : QVGameObject
{
    public Trainer(uint id) : base(id)
    {
        ObjectType = EObjectType.Trainer;
    }

    public override void OnModelLoaded()
    {
        base.OnModelLoaded();
        ObjectModel?.AddBehaviourListener(EBehaviourType.e_BehaviourType_GatherObject, this);
    }

    public override void QVOnMouseUpAsButton(int mouseCode) => CallHero(mouseCode);
}
