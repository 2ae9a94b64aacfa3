/*
 * Compiles tab-separated table texts and checks the outcome from two sides: the sample tables must
 * come out complete, consistent and walkable, and deliberately broken ones must yield exact fault
 * messages. The first two tests compile the folder that SampleFolder finds relative to the
 * configuration folder. The last one builds its own small set of tables in a temporary folder
 * through Write, where several cells are right on purpose so that a false alarm would show as
 * well. Dispose removes that folder after the test.
 */
using Sample.Builder;
using Tools.Tables;

namespace Game.Tests;

public sealed class SampleTableTests : IDisposable
{
    // as models are numbered
    private const uint FirstThing = 230000, FirstStray = 300000;

    /// <summary>
    /// xUnit makes a new instance for each test case, so no case sees the tables another has
    /// written.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    private static string SampleFolder => Path.Combine(ColumnList.FindConfigFolder(), "../../../sample/Tables");

    [Fact]
    public void The_sample_tables_are_sound_and_hold_the_world()
    {
        using var log = new CapturedLog();
        var assets = new TableCompiler(SampleFolder, null).Compile();
        // The tables are written and read back first, so the checks on design cover the stored
        // form. Analyze builds the lookup by key that the indexer below needs.
        var design = StoredObjects.Read<DBConfigManager>(StoredObjects.Write(assets.Design));
        design.Init();
        design.Analyze(null);

        Assert.Equal(58, design.keys.Count);
        // An empty table compiles without a fault, so emptiness has to be asked for here.
        Assert.All(design.values, manager => Assert.NotEmpty((System.Collections.IEnumerable)manager.GetList()!));
        Assert.Equal(3, design.cfgBuffBaseMgr[1001]!.MaxOverLayNum);
        // EN is the measure: a language that lacks one of its text ids, or has one more, fails.
        foreach (var texts in assets.Texts.Values)
            Assert.Equal(assets.Texts["EN"].cfgStringMgr.ItemTable.Keys, texts.cfgStringMgr.ItemTable.Keys);
        // The review tables differ from the normal ones in the hit of this skill but not in its
        // power.
        Assert.NotEqual(assets.Design.cfgMagicBaseMgr[1101201]!.hit, assets.DesignForReview.cfgMagicBaseMgr[1101201]!.hit);
        Assert.Equal(assets.Design.cfgMagicBaseMgr[1101201]!.power, assets.DesignForReview.cfgMagicBaseMgr[1101201]!.power);
        Assert.Empty(log.Lines);
    }

    [Theory]
    [InlineData(1010600, "Lanternwick")]
    [InlineData(1010700, "Thistledown")]
    [InlineData(1010750, "Larkspur")]
    public void Ways_lead_from_the_arrival_to_everyone_and_to_every_exit(uint scene, string level)
    {
        var grid = new Import(level, level);
        new LevelMaker().List().Single(made => made.Name == $"Art/Levels/{level}_grid").Make(grid);
        var package = new PackageWriter(level);
        package.Add(level, grid.Assets[0].Kind, grid.Assets[0].Bytes, []);
        // The path finder gets a map that went through the level maker, the package writer and the
        // package reader.
        var ways = new QVFourPath((QVMapData)Package.Open(package.ToArray(), level).Main!);
        var design = new TableCompiler(SampleFolder, null).Compile().Design;

        var arrival = design.cfgSceneInfoMgr[scene]!;
        // The second coordinate of a table row is the z of the world, and the ground lies at y 0.
        var start = new Vector3(arrival.reborn_x, 0, arrival.reborn_y);
        // The key true holds the rows with a model id from 230000 up to 299999, the key false
        // those below and above.
        var people = design.cfgNpcBaseMgr.ItemTable.Values.Where(person => person.mapid == scene).ToLookup(static person => person.modelId is >= FirstThing and < FirstStray);
        // Who walks to a landmark stops before it.
        Assert.All(people[true], thing => Assert.InRange(Vector3.Distance(new(thing.cellx, 0, thing.celly), ways.FindPath(start, new(thing.cellx, 0, thing.celly))!.Last()), 0, 4.6f));
        // Three kinds of place must be reached: people, the exits of this scene, and the points
        // where exits of any scene let out into this one.
        var places = people[false].Select(static person => new Vector3(person.cellx, 0, person.celly))
            .Concat(design.cfgLevelEntryMgr.ItemTable.Values.Where(exit => exit.SceneID == scene).Select(exit => new Vector3(exit.PosX, 0, exit.PosZ)))
            .Concat(design.cfgLevelEntryMgr.ItemTable.Values.Where(exit => exit.TargetID == scene)
                .Select(exit => new Vector3(exit.TargetPosX, 0, exit.TargetPosZ)))
            .ToList();
        // Assert.All passes on an empty list, so a wrong scene id would go unnoticed without a
        // lower bound.
        Assert.InRange(places.Count, 4, 100);
        Assert.All(places, place => Assert.Equal(place, ways.FindPath(start, place)!.Last()));
    }

    [Fact]
    public void Every_fault_is_named_with_its_file_line_and_column()
    {
        Write("Texts/EN/CfgString", "ID\tContent\r\n300000\tYou");
        Write("Design/CfgMagicType", "id\tname\tcolour\r\n1\tBody\tred\r\n\r\n1\tSpirit\tblue\r\n2\tShort");
        // One row can give several faults, here the missing skill 77 and 256, one more than a byte
        // holds. The magic_id 0 on the next row refers to nothing and is accepted.
        Write("Design/CfgMagicGroup", "magic_group\tmagic_id\tneed_level\r\n1\t77\t256\r\n1\t0\t1");
        Write("Design/CfgSceneInfo", "id\tname\tBgMusic\r\n1\t{300000} {300001}\t5\r\n2\t{0}\t6");
        Write("Design/CfgCameraEffect", "group\ttime\tposition\r\n1\tMAT + 1\t1;2.5\r\n1\tos.exit()\t1;x\r\n1\tMAT * 0.5 +\t1;2,5");
        // The wrong scale doesn't take the row away: its id 300001 still satisfies the first row
        // of CfgGoods below, while 610099 is in neither of the two tables it may refer to.
        Write("Design/CfgEudemonBase", "id\tscale\r\n300001\t0,8");
        Write("Design/CfgGoods", "shop_type\tparam\r\n1\t300001\r\n1\t610099");
        Write("Design/CfgMount", "MountIndex\tMountAtlas\tMountIcon\r\n1\t1002\t8001\r\n2\t1002\t8002");
        Write("Design/CfgNonsense", "id\r\n1");
        Write("Start/CfgLan", "area\tlan\ndefault\tEN");
        var resources = new ResourceIds();
        // With Audio 5 and the sprite 8001 known, the first rows of CfgSceneInfo and CfgMount pass
        // their resource checks and the second rows fail.
        resources.Add("Audio", 5);
        resources.Add("UIAtlas", 1002);
        resources.AddSprite(1002, "8001");

        var compiler = new TableCompiler(folder, resources);
        // Compile gathers the faults of all tables and throws them as one message, a line for
        // each.
        var faults = Assert.Throws<InvalidDataException>(compiler.Compile).Message.Split(Environment.NewLine);
        // The list is in ordinal order, whatever order the compiler reports in. A comma sorts
        // before a colon, so faults with a line number precede those of the whole file.
        Assert.Equal(
        [
            "Design/CfgCameraEffect.txt, line 3, position: '1;x' is no vector",
            "Design/CfgCameraEffect.txt, line 3, time: 'os.exit()' is no expression in MAT",
            "Design/CfgCameraEffect.txt, line 4, position: '1;2,5' is no vector",
            "Design/CfgCameraEffect.txt, line 4, time: 'MAT * 0.5 +' is no expression in MAT",
            "Design/CfgEudemonBase.txt, line 2, scale: '0,8' is no float",
            "Design/CfgGoods.txt, line 3, param: CfgSkillBook or CfgEudemonBase has no row 610099",
            "Design/CfgMagicGroup.txt, line 2, magic_id: CfgMagicBase has no row 77",
            "Design/CfgMagicGroup.txt, line 2, need_level: '256' is no byte",
            "Design/CfgMagicType.txt, line 4, id: the key 1 is there already",
            "Design/CfgMagicType.txt, line 5: 2 cells for 3 columns",
            "Design/CfgMagicType.txt: unknown column 'colour'",
            "Design/CfgMount.txt, line 3, MountIcon: UIAtlas 1002 has no sprite '8002'",
            "Design/CfgNonsense.txt: there is no table CfgNonsense",
            "Design/CfgSceneInfo.txt, line 2, name: CfgString has no row 300001",
            "Design/CfgSceneInfo.txt, line 3, BgMusic: there is no Audio 6 in sample/resources.txt",
            "Start/CfgLan.txt: every line must end in CR LF",
        ], faults.Order(StringComparer.Ordinal));
    }

    private void Write(string table, string text)
    {
        // The table name carries its subfolder, as in Texts/EN/CfgString, which has to exist
        // before the file is written.
        var path = Path.Combine(folder, table + ".txt");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
