namespace Game;

/// <summary>The place of the battles among the features. None of their panels and commands is built yet, so it wires nothing.</summary>
public class BattleFacade : QVFacade
{
    public override void Startup()
    {
    }
}
