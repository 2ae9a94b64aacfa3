using System.Globalization;
using System.Text;
using Sample.Art;

namespace Sample.Builder;

/// <summary>The lands of the sample world. Each is a template with the root "CJ", as the game expects its levels; scene files only name it.</summary>
public sealed class LevelMaker : IAssetMaker
{
    /// <summary>Deep enough to bar the way without taking clicks that are meant for the ground.</summary>
    private const float Underground = -30;

    /// <summary>
    /// How far the camera sees beyond the hero: to the sides, to the north, and to the south. The view stops at the box of the
    /// colliders, so with so much land around him he never leaves the middle of the picture.
    /// </summary>
    private const float BesideHim = 30, BehindHim = 28, BeforeHim = 4;

    private static readonly Lock world = new();

    public IEnumerable<(string Name, Action<Import> Make)> List()
    {
        foreach (var (name, design) in Levels.All)
        {
            var level = new Lazy<Level>(design);
            yield return ($"Art/Levels/{name}", result => Make(level.Value, $"Art/Levels/{name}", result));
            yield return ($"Art/Levels/{name}_grid", result => result.AddData(MakeGrid(level.Value)));
        }
    }

    /// <summary>Where one can walk, and how high the ground is there: what the game's own tool finds on the level's colliders.</summary>
    private static QVMapData MakeGrid(Level level)
    {
        // The engine has one world, and makers run side by side.
        lock (world)
        {
            var root = new SceneObject("Colliders");
            try
            {
                var ground = new SceneObject("Ground", root) { Tag = ETags.Tag_Road };
                ground.AddComponent<MeshCollider>().Mesh = level.Land.GroundMesh();
                var terrain = ground.AddComponent<Terrain>();
                terrain.Size = SizeOf(level);
                foreach (var (middle, turn, size) in BlocksOf(level))
                {
                    new SceneObject("Block", root) { Tag = ETags.Tag_Block, Position = middle, EulerAngles = new Vector3(0, turn, 0) }
                        .AddComponent<BoxCollider>().Size = size;
                }
                QVScene.ScanTerrain(terrain, out var grid);
                return grid;
            }
            finally
            {
                root.DestroyNow();
            }
        }
    }

    private static float HighestOf(Level level)
    {
        var highest = 0f;
        for (var z = level.Walkable.y; z <= level.Walkable.YMax; z++)
        {
            for (var x = level.Walkable.x; x <= level.Walkable.XMax; x++)
                highest = Math.Max(highest, level.Land.HeightAt(x, z));
        }
        return highest;
    }

    private static Vector3 SizeOf(Level level) => new(level.Walkable.XMax, 0, level.Walkable.YMax);

    /// <summary>What stands on the land, and the four sides of the part that is walked on.</summary>
    private static IEnumerable<(Vector3 Middle, float Turn, Vector3 Size)> BlocksOf(Level level)
    {
        const float wide = 1;
        foreach (var block in level.Land.Blocks.Where(static block => !block.IsSoft))
            yield return (block.Middle, block.Turn, block.Extent);
        var area = level.Walkable;
        foreach (var x in (float[])[area.x, area.XMax])
            yield return (new(x, Underground, area.Center.y), 0, new(wide, 1, area.height + wide));
        foreach (var z in (float[])[area.y, area.YMax])
            yield return (new(area.Center.x, Underground, z), 0, new(area.width + wide, 1, wide));
    }

    private static void Make(Level level, string source, Import result)
    {
        var text = new StringBuilder();
        var (mood, area) = (level.Mood, level.Walkable);
        var view = new Rect(area.x - BesideHim, area.y - BehindHim, area.width + 2 * BesideHim, area.height + BehindHim + BeforeHim);
        // The higher one stands, the further one sees; so the box lies as high as anybody gets.
        var middle = new Vector3(view.Center.x, HighestOf(level), view.Center.y);
        text.Append(CultureInfo.InvariantCulture, $"""
            CJ
              [Atmosphere] sky: {Write(mood.Above)}, ground: {Write(mood.Below)}, fog: {Write(mood.Fog)}, fogStart: {mood.FogStart}, fogEnd: {mood.FogEnd}
              Light
                rotation: {mood.Sun.x} {mood.Sun.y} {mood.Sun.z}
                [Light] color: {Write(mood.Light)}, intensity: {mood.Strength}, castsShadows: yes
              Sky
                [MeshRenderer] mesh: Art/Levels/sky, sharedMaterials: {mood.Sky}
              Motes
                position: {area.Center.x} {middle.y} {area.Center.y}
                like: Art/Effects/motes
                [ParticleSystem] boxSize: {area.width} 3 {area.height}, rate: {Math.Min(area.width * area.height / 60, 60)}, maxParticles: 400
              Colliders
                layer: 14
                position: {Write(middle)}
                [BoxCollider] center: 0 {Underground - middle.y} 0, size: {view.width} 1 {view.height}
                Ground
                  layer: 14
                  tag: Road
                  position: {Write(-middle)}
                  [MeshCollider] mesh: {source}/ground
                  [Terrain] size: {Write(SizeOf(level))}

            """);
        foreach (var (centre, turn, size) in BlocksOf(level))
        {
            text.Append(CultureInfo.InvariantCulture, $"""
                    Block
                      layer: 14
                      tag: Block
                      position: {Write(centre - middle)}
                      rotation: 0 {turn} 0
                      [BoxCollider] size: {size.x} {size.y} {size.z}

                """);
        }
        if (level.IsBattleground)
            text.Append(Stands);
        result.Add(level.Land.GroundMesh(), "ground");
        text.Append("  Land\n");
        foreach (var (name, material, mesh) in level.Land.Patches)
        {
            result.Add(mesh, name);
            text.Append(CultureInfo.InvariantCulture, $"    {name}\n      [MeshRenderer] mesh: {source}/{name}, sharedMaterials: Art/Materials/{material}\n");
        }
        foreach (var (i, mover) in level.Land.Movers.Index())
        {
            result.Add(mover.Mesh, $"mover{i}");
            text.Append(CultureInfo.InvariantCulture, $"""
                    mover{i}
                      position: {Write(mover.Place)}
                      rotation: 0 {mover.Turn} 0
                      [MeshRenderer] mesh: {source}/mover{i}, sharedMaterials: Art/Materials/{Land.Opening}
                      {mover.Motion}

                """);
        }
        foreach (var (i, (effect, place)) in level.Land.Effects.Index())
            text.Append(CultureInfo.InvariantCulture, $"    effect{i}\n      like: Art/Effects/{effect}\n      position: {Write(place)}\n");
        result.AddTemplate(source, text.ToString());
    }

    // Where a creature is called out, the game sets up a copy of these, sunk so far that it stands on the light.
    private const string Stands = """
          lampstand
            position: 0 -0.07 0
            lampstand
              active: no
              [MeshRenderer] mesh: Art/Props/lampstand/body, sharedMaterials: Art/Materials/toon
          lampstandNVN
            position: 0 -0.05 0
            lampstand
              active: no
              scale: 0.8
              [MeshRenderer] mesh: Art/Props/lampstand/body, sharedMaterials: Art/Materials/toon

        """;

    private static string Write(Vector3 size) => string.Create(CultureInfo.InvariantCulture, $"{size.x} {size.y} {size.z}");

    private static string Write(Color color) => string.Create(CultureInfo.InvariantCulture, $"{color.r} {color.g} {color.b} {color.a}");
}
