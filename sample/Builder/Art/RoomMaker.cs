/*
 * Bakes the shell and the furniture one after the other and puts their light side by side in one
 * texture of 512 by 256 pixels. The template then ties each renderer to its half by
 * lightmapOffsetScale. The order of the parts, the pixel offset and those scales must agree: the
 * shell comes first and has offset 0, the furniture has offset 0.5.
 */
using Sample.Art;

namespace Sample.Builder;

/// <summary>A room whose light is baked when the world is built: two meshes that share one light map, half of it each.</summary>
public sealed class RoomMaker : IAssetMaker
{
    private const string Name = "Art/Levels/Room";
    private const int Size = 256;

    public IEnumerable<(string Name, Action<Import> Make)> List() => [(Name, Make)];

    private static void Make(Import result)
    {
        // The unseen pieces are given to the baker with the rest, but no mesh or light is baked
        // for them.
        var baker = new LightBaker(Room.Lamp, Room.Sun, [.. Room.Shell, .. Room.Furniture, .. Room.Unseen]);
        var parts = new[] { ("shell", Room.Shell), ("furniture", Room.Furniture) };
        var light = new Texture(Size * parts.Length, Size);
        for (var part = 0; part < parts.Length; part++)
        {
            var (mesh, colors) = baker.Bake(parts[part].Item2, Size);
            // Colours come row by row, Size to a row: in the furniture, part 1, colour 257 lands
            // at x = 256 + 1 and y = 1.
            result.Add(mesh, parts[part].Item1);
            // Halved, because light may be brighter than white.
            for (var i = 0; i < colors.Length; i++)
                light.SetPixel(part * Size + i % Size, i / Size, (colors[i] * 0.5f).WithAlpha(1));
        }
        result.Add(light, "light");
        result.AddTemplate(Name, $"""
            Room
              [PrefabLightmapData] m_Lightmaps: {Name}/light
                m_RendererInfo:
                  - renderer: Shell
                    lightmapOffsetScale: 0.5 1 0 0
                  - renderer: Furniture
                    lightmapOffsetScale: 0.5 1 0.5 0
              Shell
                [MeshRenderer] mesh: {Name}/shell, sharedMaterials: Art/Materials/toon
              Furniture
                [MeshRenderer] mesh: {Name}/furniture, sharedMaterials: Art/Materials/toon
            """);
    }
}
