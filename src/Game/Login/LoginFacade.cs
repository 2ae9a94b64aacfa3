namespace Game;

/// <summary>Brings the login up: its windows and the commands behind them.</summary>
public class LoginFacade : QVFacade
{
    public override void Startup()
    {
    }
}
