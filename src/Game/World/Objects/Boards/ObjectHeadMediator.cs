namespace Game;

/// <summary>Hands out the template of a board above world objects.</summary>
public class ObjectHeadMediator : BoardMediator<ObjectHead>
{
    protected override void Hand(ObjectHead template, QVObjectModel model) => model._onObjectHeadReady(template);
}
