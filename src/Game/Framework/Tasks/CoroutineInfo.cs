namespace Game;

/// <summary>An entry of the debug list of tasks: who runs it, and what it does.</summary>
public sealed record CoroutineInfo(WeakReference obj, string desc);
