namespace Game;

/// <summary>What the update server says about the patches to load.</summary>
public class UpdateInfo
{
    private const int WithChecksums = 9;

    public UpdateInfo()
    {
    }

    /// <summary>Reads an answer. Only answers of action 9 carry checksums. One that was cut off is refused.</summary>
    public UpdateInfo(ByteBuffer body, int action)
    {
        szResAddr = Text(body);
        nClienResVer = (int)Number(body);
        ucResForce = Byte(body);
        szTsMsg = Text(body);
        ucPatch = Byte(body);
        szResPatch = [];
        nCrc = [];
        for (var i = 0; i < ucPatch; i++)
        {
            szResPatch.Add(Text(body));
            nCrc.Add(action == WithChecksums ? Number(body) : 0);
        }
        szIP = Text(body);
        szPcAddr = Text(body);
        size = (int)Number(body);
        VersionResourceDownLoad.SetLevelHttpPath(szResAddr);
    }

    /// <summary>Address before the names of the patch files.</summary>
    public string szResAddr { get; set; } = "";

    public int nClienResVer { get; set; }

    public byte ucResForce { get; set; }

    public string szTsMsg { get; set; } = "";

    public byte ucPatch { get; set; } = 1;

    public List<string> szResPatch { get; set; } = ["mirabex_0_80000.zip"];

    /// <summary>One checksum for each patch; 0 is none.</summary>
    public List<uint> nCrc { get; set; } = [0];

    public string szIP { get; set; } = "";

    public string szPcAddr { get; set; } = "";

    /// <summary>Of all patches together, in KB.</summary>
    public int size { get; set; }

    private static string Text(ByteBuffer body)
    {
        Need(body, 2);
        var text = body.readString();
        return text.Contains('\0') ? throw CutOff() : text;
    }

    private static uint Number(ByteBuffer body)
    {
        Need(body, 4);
        return body.readUint();
    }

    private static byte Byte(ByteBuffer body)
    {
        Need(body, 1);
        return body.readByte();
    }

    private static void Need(ByteBuffer body, int bytes)
    {
        if (body.Left < bytes)
            throw CutOff();
    }

    private static InvalidDataException CutOff() => new("The update information is cut off");
}
