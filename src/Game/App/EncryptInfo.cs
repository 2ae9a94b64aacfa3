namespace Game;

/// <summary>The key and the data of an enciphered text.</summary>
public struct EncryptInfo
{
    /// <summary>Marks a text that carries its own key.</summary>
    public const string EncryptFlag = "=*tarvok*=";

    public string EncryptKey;
    public string EncryptData;
}
