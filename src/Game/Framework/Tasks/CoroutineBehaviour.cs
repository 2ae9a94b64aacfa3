namespace Game;

/// <summary>Hosts the tasks that end with the current scene.</summary>
public sealed class CoroutineBehaviour : Component;
