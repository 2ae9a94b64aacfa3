namespace Game;

/// <summary>Base of every panel mediator.</summary>
public abstract class UIBaseMediator : Mediator
{
    /// <summary>Bit n set: the panel belongs to interface mode n.</summary>
    public int UIMode { get; set; }

    public uint PanelKey { get; set; }

    public virtual void Breathe()
    {
    }
}
