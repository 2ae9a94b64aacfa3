namespace Game.Tests;

/// <summary>The boards of those who fight and of those who are good for something.</summary>
public sealed class HeadBoardTests : IDisposable
{
    private readonly DataFolders folders = new();

    public void Dispose() => folders.Dispose();

    [Fact]
    public void The_blood_bar_shows_on_request_until_death()
    {
        var (board, bar) = Make<FightCharHead>();
        board.Show(null);
        Assert.False(bar.Owner.ActiveSelf);
        board.ShowBlood(true);
        board.SetHp(50, 100);
        board.SetHp(120, 100);
        Assert.Equal((true, 0.5f), (bar.Owner.ActiveSelf, bar.Value));
        board.SetHp(0, 100);
        Assert.Equal((false, 0f), (bar.Owner.ActiveSelf, bar.Value));
    }

    [Fact]
    public void Flying_texts_are_copies_that_go_by_themselves()
    {
        var (board, _) = Make<FightCharHead>();
        var sample = new SceneObject("Crit", board.Owner).AddComponent<Label>();
        var life = sample.Owner.AddComponent<EffectLifetime>();
        (life.Seconds, life.Enabled) = (0.5f, false);
        sample.Owner.SetActive(false);
        board.FlyStringSample = [null, null, null, sample];

        board.FlyString(EFlyStrType.eFlyStrType_Crit, "12");
        board.FlyString(EFlyStrType.eFlyStrType_AddBuff, "13");
        board.FlyString((EFlyStrType)(-1), "14");
        var flying = Assert.Single(board.Owner.Children, static child => child.ActiveSelf && child.GetComponent<Label>() != null);
        Assert.Equal("12", flying.GetComponent<Label>()!.Text);
        Host.Step(40);
        Assert.True(flying.IsDestroyed);
        Assert.False(sample.Owner.IsDestroyed);
    }

    private static (T Board, ProgressBar Bar) Make<T>() where T : FightCharHead, new()
    {
        var board = new SceneObject("Board").AddComponent<T>();
        board.BloodSlider = new SceneObject("Bar", board.Owner).AddComponent<ProgressBar>();
        board.activeSelf = true;
        board.Init();
        return (board, board.BloodSlider);
    }
}
