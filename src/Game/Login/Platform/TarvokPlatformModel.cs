namespace Game;

/// <summary>State of the account platform's windows and of the account in use.</summary>
public class TarvokPlatformModel : QVActor
{
    public XKUserCenter userCenter { get; } = new();

    public XKCloundPlatformData cloundPlatformInfo { get; } = new();
}
