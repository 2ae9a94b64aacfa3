namespace Game;

/// <summary>Hands out the template of the board at half height.</summary>
public class ObjectHalfMediator : BoardMediator<ObjectHalf>
{
    protected override void Hand(ObjectHalf template, QVObjectModel model) => model._onObjectHalfReady(template);
}
