namespace Game;

/// <summary>A creature that a participant brings, for scripts.</summary>
public class SC_SignalMatchDataEudInfo
{
    public uint idEudemonType;
    public uint dwLookFace;
}
