namespace Game;

/// <summary>What an icon on screen stands for.</summary>
public class ObjData : Component
{
    [Stored] public uint id { get; set; }

    [Stored] public uint icon { get; set; }

    [Stored] public string name { get; set; } = "";

    [Stored] public uint bgIcon { get; set; }
}
