namespace Game;

/// <summary>A role that the account already has on a server.</summary>
public class OldAccount
{
    public string ServerShowName { get; set; } = "";

    public string ServerName { get; set; } = "";

    public string Name { get; set; } = "";

    public int Level { get; set; }

    public int Head { get; set; }
}
