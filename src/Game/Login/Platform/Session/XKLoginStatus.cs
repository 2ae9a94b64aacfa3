namespace Game;

/// <summary>Whether an account in the login history is still signed in.</summary>
public enum XKLoginStatus
{
    kLogin = 1,
    kExit = 2,
}
