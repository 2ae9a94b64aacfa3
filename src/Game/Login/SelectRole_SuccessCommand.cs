/*
 * Only logs when handled; starting the facade is left to whoever calls startupFacade.
 */
namespace Game;

/// <summary>A role has been chosen.</summary>
public class SelectRole_SuccessCommand : Command
{
    public LoginService? service { get; set; }

    public override void GetHandle(object?[] args) => Log.Write(LogLevel.INFO, "enter game command", []);

    public void startupFacade(QVFacade facade) => facade.Startup();
}
