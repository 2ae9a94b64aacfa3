namespace Game;

/// <summary>What names an account of the account platform.</summary>
public enum XKLoginType
{
    kInvaild = 0,

    /// <summary>This device.</summary>
    kVisitor = 1,

    kPhone = 2,
    kMail = 3,
}
