namespace Game;

/// <summary>What the platform knows of an account's identity check.</summary>
public enum XKAutherizedStatus
{
    kInvalid = 0,
    kAutherized = 1,
    kNoAutherized = 2,
}
