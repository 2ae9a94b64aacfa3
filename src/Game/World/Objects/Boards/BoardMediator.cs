namespace Game;

/// <summary>Hands the template of a board to the visual models that ask for it, in their order once it has come.</summary>
public abstract class BoardMediator<T> : UITemplateMediator<T> where T : UIBaseView
{
    private readonly List<QVObjectModel> m_Reqers = [];

    public override bool ReqOriginal(object? arg)
    {
        if (arg is not QVObjectModel model)
            return base.ReqOriginal(arg);
        if (OriginalUI.Alive() is { } template)
            Hand(template, model);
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
            Hand(template, model);
    }

    protected abstract void Hand(T template, QVObjectModel model);
}
