namespace Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

/// <summary>The one idiom by which a destroyed object reads as missing: <c>target.Alive()?.SetActive(true)</c>.</summary>
public static class Mortal
{
    public static T? Alive<T>(this T? target) where T : class, IMortal =>
        target is { IsDestroyed: false } ? target : null;
}
