namespace Game;

/// <summary>What a login record holds as its password.</summary>
public enum XKPasswordType
{
    kInvalid = 0,

    /// <summary>Nothing, as visitors have none.</summary>
    kNone = 1,

    kPassword = 2,

    /// <summary>The token of a login by code.</summary>
    kVerification = 3,
}
