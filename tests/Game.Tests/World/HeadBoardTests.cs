/*
 * Builds the boards over a character's head out of bare scene objects and checks the blood bar,
 * the texts that fly up and the spacing of names. Make sets up a board with its bar and
 * initialises it, for the first two tests. The name test builds its own boards and runs frames,
 * since the spacing works from frame to frame.
 */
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
        // Showing the board doesn't show the bar; that takes ShowBlood.
        Assert.False(bar.Owner.ActiveSelf);
        board.ShowBlood(true);
        board.SetHp(50, 100);
        board.SetHp(120, 100);
        // 120 of 100 is ignored and not cut to 100, so the bar stays at one half.
        Assert.Equal((true, 0.5f), (bar.Owner.ActiveSelf, bar.Value));
        board.SetHp(0, 100);
        Assert.Equal((false, 0f), (bar.Owner.ActiveSelf, bar.Value));
    }

    [Fact]
    public void Flying_texts_are_copies_that_go_by_themselves()
    {
        var (board, _) = Make<FightCharHead>();
        var sample = new SceneObject("Crit", board.Owner).AddComponent<Label>();
        // The lifetime of the sample is off, so it stays; a copy must run its own half second.
        var life = sample.Owner.AddComponent<EffectLifetime>();
        (life.Seconds, life.Enabled) = (0.5f, false);
        sample.Owner.SetActive(false);
        board.FlyStringSample = [null, null, null, sample];

        board.FlyString(EFlyStrType.eFlyStrType_Crit, "12");
        board.FlyString(EFlyStrType.eFlyStrType_AddBuff, "13");
        board.FlyString((EFlyStrType)(-1), "14");
        // The critical hit finds the sample at index 3. The other two have none, one of them with
        // an index of -1, and show nothing without failing.
        var flying = Assert.Single(board.Owner.Children, static child => child.ActiveSelf && child.GetComponent<Label>() != null);
        Assert.Equal("12", flying.GetComponent<Label>()!.Text);
        // 40 frames last longer than half a second, so the copy is gone.
        Host.Step(40);
        Assert.True(flying.IsDestroyed);
        Assert.False(sample.Owner.IsDestroyed);
    }

    [Theory]
    [InlineData(0, 8, true)]
    [InlineData(20, 8, true)]
    [InlineData(0, 60, false)]
    [InlineData(400, 8, false)]
    public void The_name_behind_rises_above_the_one_in_front(float right, float up, bool rises)
    {
        var (front, behind) = (MakeName(Vector3.Zero), MakeName(new Vector3(right, up, 0)));
        for (var frame = 0; frame < 60; frame++)
        {
            // As what follows the owner does in each frame.
            (front.LocalPosition, behind.LocalPosition) = (Vector3.Zero, new Vector3(right, up, 0));
            Host.Step();
        }
        var height = behind.Find("Name")!.GetComponent<Label>()!.PrintedSize.y;
        Assert.Equal(0, front.LocalPosition.y);
        // Names that overlap, 0 or 20 aside, are lifted by one text height and up to 4 more. Those
        // 60 higher or 400 aside stay exactly where they were. As places are reset in each frame,
        // the lift can't add up.
        Assert.InRange(behind.LocalPosition.y, rises ? height : up, rises ? height + 4 : up);

        static SceneObject MakeName(Vector3 place)
        {
            var board = new SceneObject("2D") { LocalPosition = place };
            var name = new SceneObject("Name", board).AddComponent<Label>();
            (name.FontSize, name.Width, name.Text) = (18, 260, "Rowan");
            board.AddComponent<BoardSpacing>().lines = [name];
            return board;
        }
    }

    private static (T Board, ProgressBar Bar) Make<T>() where T : FightCharHead, new()
    {
        var board = new SceneObject("Board").AddComponent<T>();
        board.BloodSlider = new SceneObject("Bar", board.Owner).AddComponent<ProgressBar>();
        // The bar must be assigned and the board active before Init is called.
        board.activeSelf = true;
        board.Init();
        return (board, board.BloodSlider);
    }
}
