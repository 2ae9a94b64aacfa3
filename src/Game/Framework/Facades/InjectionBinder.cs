namespace Game;

/// <summary>Records what a facade's commands are registered as. Nothing is resolved from it.</summary>
public sealed class InjectionBinder
{
    private readonly HashSet<object> singletons = [];

    public void BindSingleton(object key) => singletons.Add(key);

    public bool IsBound(object key) => singletons.Contains(key);
}
