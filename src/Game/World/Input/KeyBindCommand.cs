namespace Game;

/// <summary>Binds the keyboard when the engine has started. No key is bound.</summary>
public class KeyBindCommand : Command
{
}
