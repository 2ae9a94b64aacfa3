namespace Game;

/// <summary>The phone number and the mail address that the player typed last.</summary>
public class XKAccEnterData
{
    public string phoneNum { get; set; } = "";

    public string mailNum { get; set; } = "";

    public void SetPhoneNum(string num) => phoneNum = num;

    public void SetMailNum(string num) => mailNum = num;
}
