namespace Game;

/// <summary>Whether the player signs in by phone or by mail.</summary>
public class XKLoginTypeData
{
    public XKLoginType CurLoginType { get; set; }
}
