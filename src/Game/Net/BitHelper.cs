namespace Game;

/// <summary>Bit operations for scripts, and the re-key that follows the game login.</summary>
public static class BitHelper
{
    /// <summary>Re-keys what the client sends from the account that has just signed in.</summary>
    public static void ChangeEncryptCode(uint idAccount, uint authorize) =>
        GameInstance.net.ChangeEncryptCode(unchecked(idAccount + authorize) ^ authorize ^ ProtocolSettings.Current.RekeyConstant);

    public static int LeftMove(int val) => 1 << val;

    public static int AndCompare(int val1, int val2) => val1 & val2;
}
