namespace Game;

/// <summary>Hands the template of a board above world objects to the visual models that ask for it.</summary>
public class ObjectHeadMediator : UITemplateMediator<ObjectHead>
{
    private readonly List<QVObjectModel> m_Reqers = [];

    public override bool ReqOriginal(object? arg)
    {
        if (arg is not QVObjectModel model)
            return base.ReqOriginal(arg);
        if (OriginalUI.Alive() is { } template)
            model._onObjectHeadReady(template);
        else if (!m_Reqers.Contains(model))
            m_Reqers.Add(model);
        return base.ReqOriginal(arg);
    }

    public override void OnOriginal(object? arg)
    {
        base.OnOriginal(arg);
        if (OriginalUI.Alive() is not { } template)
            return;
        var waiting = m_Reqers.ToArray();
        m_Reqers.Clear();
        foreach (var model in waiting)
            model._onObjectHeadReady(template);
    }
}
