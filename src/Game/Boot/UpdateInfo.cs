namespace Game;

/// <summary>What the update server says about the patches to load.</summary>
public class UpdateInfo
{
    public string szResAddr { get; set; } = "";

    public int nClienResVer { get; set; }

    public byte ucResForce { get; set; }

    public string szTsMsg { get; set; } = "";

    public byte ucPatch { get; set; } = 1;

    public List<string> szResPatch { get; set; } = ["mirabex_0_80000.zip"];

    public List<uint> nCrc { get; set; } = [0];

    public string szIP { get; set; } = "";

    public string szPcAddr { get; set; } = "";

    public int size { get; set; }
}
