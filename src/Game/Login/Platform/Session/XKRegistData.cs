namespace Game;

/// <summary>When the registration window may ask for the next code.</summary>
public class XKRegistData
{
    public const uint CodeWaitTime = 60;

    private readonly XKWaiter phone = new(CodeWaitTime);
    private readonly XKWaiter mail = new(CodeWaitTime);

    public uint phoneCodeNextTime
    {
        get => phone.nextActiveTime;
        set => phone.nextActiveTime = value;
    }

    public uint mailCodeNextTime
    {
        get => mail.nextActiveTime;
        set => mail.nextActiveTime = value;
    }

    public string phoneCode { get; set; } = "";

    public string mailCode { get; set; } = "";

    public void ResetPhoneCodeGetTime() => phone.RetsetNextActiveTime();

    public void ResetMailCodeGetTime() => mail.RetsetNextActiveTime();

    public void ClearPhoneCodeWaitTime() => phone.Clear();

    public uint GetPhoneCodeWaitTime() => phone.GetWaitTime();

    public uint GetMailCodeWaitTime() => mail.GetWaitTime();

    public void SetPhoneCode(string code) => phoneCode = code;

    public void SetMailCode(string code) => mailCode = code;
}
