namespace Game;

/// <summary>The mediator of the boards above world objects, which are copied from one template.</summary>
public class ObjectHeadMediator : UITemplateMediator<ObjectHead>;
