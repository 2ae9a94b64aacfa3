namespace Game;

/// <summary>State of the account platform's windows and of the account in use.</summary>
public class TarvokPlatformModel : QVActor
{
    public XKLoginTypeData loginTypeData { get; } = new();

    public XKAccEnterData accEnterData { get; } = new();

    public XKRegistData registData { get; } = new();

    public XKLoginData loginData { get; } = new();

    public XKUserCenter userCenter { get; } = new();

    public XKLoginHistory loginHistory { get; } = new();

    public XKChangeAccData changeAccData { get; } = new();

    public XKCloundPlatformData cloundPlatformInfo { get; } = new();

    /// <summary>What a visitor's account is called.</summary>
    public string VisitorName => TarvokPlatformTools.GetConfigStr(446121);
}
