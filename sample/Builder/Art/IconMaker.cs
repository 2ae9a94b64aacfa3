/*
 * Makes an atlas of icons, and single pictures for people and things that are painted when their
 * functions are called. MakeAtlas has the icons painted on one sheet and writes a text that gives
 * each name its square. A thing's name is filled up with zeros to seven characters after a 4, so
 * 12 becomes 40000012.
 */
using System.Text;
using Sample.Art;

namespace Sample.Builder;

/// <summary>The atlas of icons, and the larger pictures of dialogs: who speaks, and what they speak of.</summary>
public sealed class IconMaker : IAssetMaker
{
    private const string Name = "Art/Icons/icons";

    public IEnumerable<(string Name, Action<Import> Make)> List()
    {
        yield return (Name, MakeAtlas);
        foreach (var look in Person.Looks)
        {
            yield return ($"Art/Icons/{look.Name}", result => result.Add(Paintings.Speaker(look)));
            yield return ($"Art/Icons/{look.Name}Enters", result => result.Add(Paintings.Trainer(look)));
        }
        // Dialogs find the picture by this number.
        foreach (var name in Paintings.Things)
            yield return ($"Art/Things/4{name.PadLeft(7, '0')}", result => result.Add(Paintings.Thing(name)));
    }

    private static void MakeAtlas(Import result)
    {
        var (sheet, names) = Icons.Paint();
        result.Add(sheet, "sheet");
        var text = new StringBuilder($"Icons\n  [SpriteAtlas] texture: {Name}/sheet, pixelSize: 0.5\n    sprites:\n");
        var across = sheet.Width / Icons.Cell;
        for (var i = 0; i < names.Count; i++)
        {
            // Squares fill the rows from the top left, but y counts from the bottom. With 4
            // across, i = 5 is column 1 of the second row: x is one cell, y the sheet's height
            // less two cells. The names have to come in the order of the squares.
            var (x, y) = (i % across * Icons.Cell, sheet.Height - (i / across + 1) * Icons.Cell);
            text.Append($"      - name: \"{names[i]}\", x: {x}, y: {y}, width: {Icons.Cell}, height: {Icons.Cell}\n");
        }
        result.AddTemplate(Name, text.ToString());
    }
}
