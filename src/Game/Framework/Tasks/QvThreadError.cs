namespace Game;

/// <summary>Told on the main thread what a worker's action has thrown.</summary>
public delegate void QvThreadError(Exception exception);
