/*
 * Paints the sheet through Skin.Paint, then writes a template whose SpriteAtlas lists a rectangle
 * and borders for each sprite returned with it. Both come from the same call, so the rectangles
 * fit the picture. Catalog.SpritesOf later reads the names from this list to check the windows
 * that use them.
 */
using System.Globalization;
using System.Text;
using Sample.Art;

namespace Sample.Builder;

/// <summary>The atlas of all windows and buttons.</summary>
public sealed class SkinMaker : IAssetMaker
{
    private const string Name = "Art/Interface/skin";

    public IEnumerable<(string Name, Action<Import> Make)> List() => [(Name, Make)];

    private static void Make(Import result)
    {
        var (sheet, sprites) = Skin.Paint();
        result.Add(sheet, "sheet");
        var text = new StringBuilder($"Skin\n  [SpriteAtlas] texture: {Name}/sheet, pixelSize: {Skin.PixelSize.ToString(CultureInfo.InvariantCulture)}\n    sprites:\n");
        foreach (var sprite in sprites)
        {
            // The name stands in quotes, which Catalog.SpritesOf trims off again before it
            // compares.
            text.Append($"      - name: \"{sprite.Name}\", x: {sprite.X}, y: {sprite.Y}, width: {sprite.Width}, height: {sprite.Height}");
            text.Append($", borderLeft: {sprite.BorderLeft}, borderRight: {sprite.BorderRight}")
                .Append($", borderTop: {sprite.BorderTop}, borderBottom: {sprite.BorderBottom}\n");
        }
        result.AddTemplate(Name, text.ToString());
    }
}
