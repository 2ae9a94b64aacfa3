namespace Game;

/// <summary>Kinds of world objects; the object manager keeps one id list for each.</summary>
public static class EObjectType
{
    public const byte Begin = 0;
    public const byte Character = 1;
    public const byte Npc = 2;
    public const byte Monster = 3;
    public const byte Eudemon = 4;
    public const byte OtherPlayer = 5;
    public const byte MainPlayer = 6;
    public const byte Item = 7;
    public const byte TransPoint = 8;
    public const byte GatherObject = 9;
    public const byte Trainer = 10;
    public const byte BattleEudemon = 12;
    public const byte End = 13;
}
