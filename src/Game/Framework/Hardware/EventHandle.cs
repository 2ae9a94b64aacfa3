namespace Game;

/// <summary>Answers the press or the release of a pointer button.</summary>
public delegate void EventHandle();
