namespace Game;

/// <summary>How the login window signs in, and what it must wait for.</summary>
public class XKLoginData
{
    public XKPasswordType CurPasswordType { get; set; }

    public XKWaiter loginWaiter { get; } = new(10);

    public XKWaiter phoneCodeWaiter { get; } = new(60);

    public XKWaiter mailCodeWaiter { get; } = new(60);
}
