/*
 * Opening colour tags in arrays, for callers to pick by index and put before a text; no closing
 * tag is kept here.
 */
namespace Game;

/// <summary>Colour tags for the classes, ranks and qualities of the game.</summary>
public static class XGameColorDefine
{
    public static readonly string[] Job_Color = ["[color=C69B6D]", "[color=68CCEF]", "[color=AAD372]"];

    public static readonly string[] JJ_Color =
        ["[color=FFFFFF]", "[color=1A8B01]", "[color=11ABF2]", "[color=9965CA]", "[color=F89A49]", "[color=FFF337]", "[color=FF1515]"];

    public static readonly string[] Quality_Color =
        ["", "[color=FFFFFF]", "[color=00FF00]", "[color=00D8FF]", "[color=F337F3]", "[color=FF5400]", "[color=FFF337]"];

    public static readonly string[] Difficulty_Color = ["[color=A1C6ED]", "[color=F337F3]", "[color=FF1515]"];

    /// <summary>
    /// The same array object as Quality_Color, not a copy. It must stay below it, because static
    /// fields are set in written order.
    /// </summary>
    public static readonly string[] NickName_Color = Quality_Color;
}
