namespace Game;

/// <summary>
/// Base of every feature facade: it registers the feature's panels and maps its signals to commands.
/// A facade prepares itself in <see cref="Init"/> and not in a constructor of its own, which would run too late.
/// </summary>
public class QVFacade
{
    private InjectionBinder? m_inject;
    private CommandMap? m_commandMap;
    private MediatorMap? m_mediatorMap;

    public QVFacade()
    {
        Init();
    }

    public InjectionBinder inject => m_inject ??= new InjectionBinder();

    public CommandMap commandMap => m_commandMap ??= new CommandMap(this);

    public MediatorMap mediatorMap => m_mediatorMap ??= new MediatorMap(this);

    /// <summary>Runs once while the facade is created: fetch services and models here.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Called by whoever created the facade: register panels and map signals here.</summary>
    public virtual void Startup()
    {
    }

    public virtual void Showdown()
    {
    }
}
