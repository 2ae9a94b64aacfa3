/*
 * Checks how a character's buff group adds, replaces, layers, disperses and removes buffs, and
 * what this does to the owner's looks. The constructor fills the global configuration tables,
 * gives the owner a plain model and listens to its signals, so buffs must be added after that.
 * Tests act through the group and read back its entries, the owner's looks, or the lines the
 * listeners wrote for added, replaced and removed buffs. The last test asks the global battle
 * model which functions a buff forbids, without the owner.
 */
namespace Game.Tests;

public sealed class BuffTests : IDisposable
{
    private const uint Poison = 300, WorsePoison = 301, Nap = 400, Bush = 500, Stone = 501, Layers = 600;

    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();
    private readonly Character owner = new(7);
    /// <summary>
    /// Kept in a field because tests set LifeOverlayType on this same row before they add the buff.
    /// One layer brings 2 of life, and one dispersal takes 2 layers.
    /// </summary>
    private readonly CfgBuffBase layers = new() { id = Layers, type = 6, effect_id = 6, LifeValue = 2, MaxOverLayNum = 9, DisperseNum = 2 };
    private readonly List<string> told = [];

    public BuffTests()
    {
        var tables = GameInstance.confgis = new DBConfigManager();
        tables.cfgBuffBaseMgr.list.AddRange(
        [
            new() { id = Poison, type = 5, sort = 1, effect_id = 6 }, new() { id = WorsePoison, type = 5, sort = 1, effect_id = 6 },
            new() { id = Nap, type = 4, effect_id = 7 }, new() { id = 401, type = 4, effect_id = 99 }, layers,
            new() { id = Bush, type = 50, sort = 1, effect_id = 8, AffectPriority = 5 }, new() { id = Stone, type = 50, sort = 1, effect_id = 9, AffectPriority = 5 },
            new() { id = 502, type = 51, effect_id = 10, AffectPriority = 9 }, new() { id = 503, type = 52, effect_id = 11 },
        ]);
        tables.cfgBuffEffectMgr.list.AddRange(
        [
            new() { id = 6 }, new() { id = 7, Funs = [1, 210], Funs_String = [3, 0] },
            new() { id = 8, ModelId = 80, UColor = "FF8000", Usize = 2 }, new() { id = 9, ModelId = 90 }, new() { id = 10, ModelId = 100 },
            new() { id = 11, UColor = "800000", Usize = 3 },
        ]);
        // The rows are in their lists before Init and Analyze run; put new rows above these calls.
        tables.Init();
        tables.Analyze(null);
        GameInstance.strConfgis = new StrDBConfigManager();
        GameInstance.strConfgis.cfgStringMgr.ItemTable.Add(3, new CfgString { Content = "It sleeps" });

        owner.SetModel(EModelCtrlType.eModelCtrl_Original, 1);
        var signals = (CharacterSignal)owner.signals;
        signals.AddBuff.AddListener((_, buff) => told.Add($"new {buff.BuffId}"));
        signals.UpdateBuff.AddListener((_, buff, old) => told.Add($"{buff.BuffId} for {old}"));
        signals.RemoveBuff.AddListener((_, buff) => told.Add($"gone {buff.BuffId}"));
    }

    private BuffGroup Buffs => owner.buffGroup;

    public void Dispose()
    {
        log.Dispose();
        folders.Dispose();
    }

    [Fact]
    public void Buffs_of_one_kind_take_each_others_place()
    {
        foreach (var id in (uint[])[Poison, Nap, WorsePoison, Nap])
            Add(id);
        // Both poisons have type 5 and sort 1 and share the key 5000, so the second replaced the
        // first. Nap has no sort and stands under its own id.
        Assert.Equal([Nap, 5000u], Buffs.m_ExistBuff.Keys);
        // Asked to remove 300, the group takes away 301, which now holds the shared place.
        Buffs.RemoveBuff(Poison);
        Assert.Equal(["new 300", "new 400", "301 for 300", "400 for 400", "gone 301"], told);
    }

    [Fact]
    public void A_buff_without_its_rows_changes_nothing()
    {
        // 401 has a row but its effect 99 has none; 999 has no row at all.
        Add(401);
        Add(999);
        Assert.Empty(Buffs.m_ExistBuff);
        Assert.Empty(told);
        Assert.Equal(3, log.Lines.Count);
    }

    /// <summary>
    /// With overlay type 1 life is layers times 2, so 5 layers give 10 and 2 give 4. With type 2 it
    /// goes back to the plain 2. Zero layers remove the buff, hence null.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 5, 10)] // each layer brings life
    [InlineData(1, 3, 2, 4)]
    [InlineData(2, 3, 5, 2)] // a new layer begins it again
    [InlineData(1, 3, 0, null)]
    public void Layers_change_the_life(uint overlay, byte before, byte after, int? life)
    {
        layers.LifeOverlayType = overlay;
        Buffs.AddBuff(Layers, before, false, 0, null);
        Buffs.SetBuffLayer(Layers, after);
        Assert.Equal(life, Buffs.GetBuff(Layers)?.RemainLife);
    }

    /// <summary>
    /// Two layers go at once: 3 leaves 1, while 2 leaves none and the buff goes too.
    /// </summary>
    [Theory]
    [InlineData(3, 1)]
    [InlineData(2, null)]
    public void Dispersing_takes_layers_and_with_the_last_the_buff(byte before, int? after)
    {
        layers.LifeOverlayType = 1;
        Buffs.AddBuff(Layers, before, false, 0, null);
        Buffs.DisperseBuff(Layers);
        Assert.Equal(after, Buffs.GetBuff(Layers)?.buffLayer);
    }

    [Fact]
    public void A_change_of_looks_leaves_nothing_of_the_one_before()
    {
        Add(Bush);
        // Colour bytes are divided by 256, so FF gives 255 / 256 and 80 gives exactly 0.5.
        Assert.Equal((80u, new Color(255 / 256f, 0.5f, 0), 2f), (owner.ModelId, owner.MatColor, owner.Scale));
        // Stone shares Bush's type and sort and replaces it. It has no colour or size, so white
        // and 1 must return.
        Add(Stone);
        Assert.Equal((90u, Color.White, 1f), (owner.ModelId, owner.MatColor, owner.Scale));
        Add(502);
        Assert.Equal(100u, owner.ModelId);
        // 502 has priority 9 against 5, so taking Stone from under it changes nothing to be seen.
        Buffs.RemoveBuff(Stone);
        Assert.Equal(100u, owner.ModelId);
        Buffs.RemoveBuff(502);
        Assert.Equal(1u, owner.ModelId);
    }

    /// <summary>
    /// While both are there the later 503 wins with red 0.5 and size 3. Without it, Bush's 255 /
    /// 256 and 2 come back.
    /// </summary>
    [Theory]
    [InlineData(Bush, 0.5f, 3f)]
    [InlineData(503, 255 / 256f, 2f)]
    public void A_buff_that_goes_leaves_the_looks_of_the_others(uint goes, float red, float size)
    {
        Add(Bush);
        Add(503);
        Assert.Equal((0.5f, 3f), (owner.MatColor.r, owner.Scale));
        Buffs.RemoveBuff(goes);
        Assert.Equal((red, size), (owner.MatColor.r, owner.Scale));
    }

    [Fact]
    public void What_buffs_forbid_is_known_with_its_reason()
    {
        var functions = GameInstance.model.battle.battleNopModel;
        // Nap's effect names two functions with a text number beside each; number 3 leads to the
        // tip below.
        functions.AddBuffFunInfo(Nap);
        Assert.Equal("It sleeps", functions.GetBuffFunInfo((uint)EBuffFun.eBuff_Disabled_Oper)!.tip);
        Assert.Equal(1u, functions.GetEBuffFunCount((uint)EBuffFun.eBuff_Enabled_Oper));
        functions.RemoveBuffFunInfo(Nap);
        Assert.Null(functions.GetBuffFunInfo((uint)EBuffFun.eBuff_Disabled_Oper));
    }

    private void Add(uint id) => Buffs.AddBuff(id, 1, false, 0, null);
}
