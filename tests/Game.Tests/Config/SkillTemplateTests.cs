/*
 * Checks how the timing texts of skills become seconds, first as bare expressions and then through
 * MagicModel. The constructor puts a few rows into the shared GameInstance.confgis, which the
 * model reads, so Dispose must reset the game for the next test.
 */
namespace Game.Tests;

public sealed class SkillTemplateTests : IDisposable
{
    private readonly CapturedLog log = new();

    public SkillTemplateTests()
    {
        var tables = GameInstance.confgis = new DBConfigManager();
        tables.cfgModelActionMgr.list.Add(new() { modelID = 7, action = 4, frame = 31 });
        // Skill 1 has no effect_id, so its type 2 leads to display row 2. Skill 3 has one, and 8
        // goes before its type 9 but finds no row.
        tables.cfgMagicBaseMgr.list.AddRange([new() { id = 1, type = 2, name = "a" }, new() { id = 3, type = 9, effect_id = 8, name = "b" }]);
        tables.cfgMagicEffectMgr.list.Add(new() { id = 2, AttackAnim = 4, TranslateDelay = "-5", AttackEffectDelay = "MAT - 2" });
        tables.Init();
        tables.Analyze(null);
    }

    public void Dispose()
    {
        GameInstance.Reset();
        log.Dispose();
    }

    [Theory]
    [InlineData("0", 1f, 0f)]
    [InlineData("MAT+0.2", 31 / 30f, 1.23f)]
    [InlineData("0.125", 1f, 0.12f)] // halves go to the even neighbour
    [InlineData("0.375", 1f, 0.38f)]
    [InlineData("MAT +", 1f, 0f)]
    public void A_timing_is_evaluated_in_hundredths(string timing, float length, float seconds) =>
        Assert.Equal(seconds, MagicUtil.GetLuaValue(timing, length));

    [Fact]
    public void Skills_take_their_delays_from_the_display_row()
    {
        var skills = new MagicModel();
        Assert.True(skills.Init());

        var skill = skills.GetSkillCfg(1)!;
        // The -5 comes out as 0, but an effect delay may be negative: 31 frames at 30 a second
        // less 2 give -0.97.
        Assert.Equal((0f, -0.97f), (skill.GetTranslateDelay(7), skill.GetAttackEffectDelay(7)));
        // Model 8 has no action row, so MAT falls back to 0.5, and 0.5 - 2 is -1.5.
        Assert.Equal(-1.5f, skill.GetAttackEffectDelay(8));
        Assert.Same(skill.NeedLoadResource(), skill.NeedLoadResource());
        Assert.Null(skills.GetSkillCfg(3)!.cfgMagicEffect);
        Assert.Equal(["cant find CfgMagicEffect id 3,name b,type 8", "CfgModelAction中找不到model:8,ani:4"], log.Lines);
    }
}
