namespace Game;

/// <summary>Keeps its object over scene loads.</summary>
public class DontDestory : Component
{
    protected override void OnStart() => Owner.Persistent = true;
}
