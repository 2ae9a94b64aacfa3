namespace Game;

/// <summary>What belongs to the entrance of a trainer.</summary>
public static class NPCTrainerConst
{
    public const uint TextureAniID = 3003;
    public const uint CameraID = 66;
    public const uint BgEffectID = 1000004;
    public const uint BoolEffectID = 1000005;
    public const uint BossCameraID = 164;
}
