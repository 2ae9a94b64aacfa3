namespace Engine;

/// <summary>
/// Something made ahead of time that scene objects show or play: a texture, a material, a sound, a text.
/// Many objects share one asset; it lives until nobody holds it or its package is unloaded together with its objects.
/// </summary>
public abstract class Asset : IMortal
{
    public string Name { get; set; } = "";

    public bool IsDestroyed { get; private set; }

    /// <summary>Gives back what the asset holds; from now on it reads as missing.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        OnDestroyed();
    }

    /// <summary>Runs on the main thread. What a finaliser frees instead must be queued for it.</summary>
    protected virtual void OnDestroyed() { }

    public override string ToString() => $"{GetType().Name} '{Name}'";
}
