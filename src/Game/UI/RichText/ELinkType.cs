namespace Game;

/// <summary>What a link of a rich text leads to.</summary>
public enum ELinkType
{
    ELink_Type_None = 0,
    ELink_Type_Item = 1,
    ELink_Type_Name = 2,
    ELink_Type_NavGo = 3,
    ELink_Type_NavPos = 4,
    ELink_Type_DailyPlaySign = 5,
    ELink_Type_Num = 6,
}
