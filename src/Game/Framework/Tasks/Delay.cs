namespace Game;

/// <summary>Keeps its object, with everything below, hidden for some game time after the start.</summary>
public sealed class Delay : Component
{
    [Stored] public float delayTime = 1;

    public void DelayFunc() => Show(Owner, true);

    protected override void OnStart()
    {
        Show(Owner, false);
        // A task would not do: the call must come although its object is hidden.
        Invoke(nameof(DelayFunc), delayTime);
    }

    private static void Show(SceneObject target, bool active)
    {
        target.SetActive(active);
        for (var i = 0; i < target.ChildCount; i++)
            Show(target.GetChild(i), active);
    }
}
