using Sample.Art;

namespace Sample.Builder;

/// <summary>Fonts of painted digits, a look for each kind of number.</summary>
public sealed class DigitMaker : IAssetMaker
{
    /// <summary>Pixels of a digit that count as the font's size: fewer make larger digits.</summary>
    private const float Normal = 100, Large = 78;

    // Where the text's own font has the middle of a digit, in parts of the size.
    private const float MiddleX = 0.29f, MiddleY = 0.35f;

    public IEnumerable<(string Name, Action<Import> Make)> List() =>
    [
        ("Art/Digits/hit", static result => Make(result, Normal, Palette.Cream, Palette.Honey, Palette.Night, false)),
        ("Art/Digits/telling", static result => Make(result, Large, Palette.Lantern, Palette.Of("F2402C"), Palette.Of("4A0F22"), true)),
        ("Art/Digits/heal", static result => Make(result, Normal, Palette.Of("E9FFC9"), Palette.Of("3FC26A"), Palette.Of("123B33"), false)),
    ];

    private static void Make(Import result, float size, Color top, Color bottom, Color edge, bool isWild)
    {
        var sheet = Digits.Paint(top, bottom, edge, isWild);
        result.Add(sheet, "sheet");
        sheet.Name = $"{result.Name}/sheet";
        var font = new BitmapFont { Size = size, Texture = sheet };
        var offset = new Vector2(MiddleX * size, MiddleY * size) - new Vector2(Digits.Side, Digits.Side) / 2;
        foreach (var (digit, x, y) in Digits.Places())
            font.AddGlyph(digit, new BitmapGlyph(new Rect(x, y, Digits.Side, Digits.Side), offset, Digits.Side));
        result.Add(font);
    }
}
