namespace Game;

/// <summary>What the windows hand to the switching window: nothing so far, as the login history holds all it shows.</summary>
public class XKChangeAccData;
