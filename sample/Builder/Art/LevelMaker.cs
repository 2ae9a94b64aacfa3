using System.Globalization;
using System.Text;
using Sample.Art;

namespace Sample.Builder;

/// <summary>The lands of the sample world. Each is a template with the root "CJ", as the game expects its levels; scene files only name it.</summary>
public sealed class LevelMaker : IAssetMaker
{
    private const float Cell = 0.5f;

    public IEnumerable<(string Name, Action<Import> Make)> List()
    {
        foreach (var (name, design) in Levels.All)
        {
            var level = new Lazy<Level>(design);
            yield return ($"Art/Levels/{name}", result => Make(level.Value, $"Art/Levels/{name}", result));
            yield return ($"Art/Levels/{name}_grid", result => result.AddData(MakeGrid(level.Value)));
        }
    }

    /// <summary>Where one can walk, and how high the ground is there.</summary>
    private static QVMapData MakeGrid(Level level)
    {
        var grid = new QVMapData { cellNumX = (int)(level.Walkable.XMax / Cell), cellNumZ = (int)(level.Walkable.YMax / Cell) };
        grid.datas = new QVCellData[grid.cellNumX * grid.cellNumZ];
        for (var z = 0; z < grid.cellNumZ; z++)
        {
            for (var x = 0; x < grid.cellNumX; x++)
            {
                var isEdge = x == 0 || z == 0 || x == grid.cellNumX - 1 || z == grid.cellNumZ - 1;
                var isBlocked = isEdge || IsBlocked(level, (x + 0.5f) * Cell, (z + 0.5f) * Cell);
                grid.SetCellData(x, z, new QVCellData { BarrierType = (byte)(isBlocked ? 1 : 0), Height = level.Land.HeightAt(x * Cell, z * Cell) });
            }
        }
        return grid;
    }

    // Ways are straightened across corners, so everything bars one cell more than it covers.
    private static bool IsBlocked(Level level, float x, float z) =>
        !level.Walkable.Contains(new Vector2(x, z))
        || level.Land.Blocks.Exists(block => MathF.Abs(x - block.Centre.x) < block.Size.x / 2 + Cell
            && MathF.Abs(z - block.Centre.z) < block.Size.z / 2 + Cell);

    private static void Make(Level level, string source, Import result)
    {
        var text = new StringBuilder();
        var (mood, area) = (level.Mood, level.Walkable);
        var middle = area.Center;
        text.Append(CultureInfo.InvariantCulture, $"""
            CJ
              [Atmosphere] sky: {Write(mood.Above)}, ground: {Write(mood.Below)}, fog: {Write(mood.Fog)}, fogStart: {mood.FogStart}, fogEnd: {mood.FogEnd}
              Light
                rotation: {mood.Sun.x} {mood.Sun.y} {mood.Sun.z}
                [Light] color: {Write(mood.Light)}, intensity: {mood.Strength}, castsShadows: yes
              Sky
                [MeshRenderer] mesh: Art/Levels/sky, sharedMaterials: {mood.Sky}
              Motes
                position: {middle.x} 1.6 {middle.y}
                like: Art/Effects/motes
                [ParticleSystem] boxSize: {area.width} 3 {area.height}, rate: {Math.Min(area.width * area.height / 60, 60)}, maxParticles: 400
              Colliders
                layer: 14
                position: {middle.x} 0 {middle.y}
                [BoxCollider] center: 0 -0.5 0, size: {area.width} 1 {area.height}
                Ground
                  layer: 14
                  tag: Road
                  position: 0 -0.5 0
                  [BoxCollider] size: {area.width + 40} 1 {area.height + 40}

            """);
        foreach (var (centre, size) in level.Land.Blocks)
        {
            text.Append(CultureInfo.InvariantCulture, $"""
                    Block
                      layer: 14
                      tag: Block
                      position: {centre.x - middle.x} {centre.y} {centre.z - middle.y}
                      [BoxCollider] size: {size.x} {size.y} {size.z}

                """);
        }
        if (level.IsBattleground)
            text.Append(Stands);
        text.Append("  Land\n");
        foreach (var (name, material, mesh) in level.Land.Patches)
        {
            result.Add(mesh, name);
            text.Append(CultureInfo.InvariantCulture, $"    {name}\n      [MeshRenderer] mesh: {source}/{name}, sharedMaterials: Art/Materials/{material}\n");
        }
        result.AddTemplate(source, text.ToString());
    }

    // Where a creature is called out, the game sets up a copy of these.
    private const string Stands = """
          lampstand
            position: 0 -30 0
            lampstand
              [MeshRenderer] mesh: Art/Props/lampstand/body, sharedMaterials: Art/Materials/toon
          lampstandNVN
            position: 0 -30 0
            lampstand
              scale: 0.8
              [MeshRenderer] mesh: Art/Props/lampstand/body, sharedMaterials: Art/Materials/toon

        """;

    private static string Write(Color color) => string.Create(CultureInfo.InvariantCulture, $"{color.r} {color.g} {color.b} {color.a}");
}
