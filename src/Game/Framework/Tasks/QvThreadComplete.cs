namespace Game;

/// <summary>Told on the main thread that a worker's action has returned.</summary>
public delegate void QvThreadComplete();
