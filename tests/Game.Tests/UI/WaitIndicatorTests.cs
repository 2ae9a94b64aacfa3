namespace Game.Tests;

public class WaitIndicatorTests
{
    [Fact]
    public void It_stays_up_until_every_answer_is_in_or_time_is_up()
    {
        using var folders = new DataFolders();
        var wait = new WaitMsgManager();
        wait.Show(1052);
        wait.Show(1070);
        wait.Hide(false, 1052);
        Assert.False(wait.GetIsFinish());
        wait.Hide(false, 1070);
        Assert.True(wait.GetIsFinish());

        Host.Step(70); // the countdowns of both notice
        wait.Show(1052, 3);
        Host.Step(110); // two seconds at sixty frames bring the third tick
        Assert.False(wait.GetIsFinish());
        Host.Step(20);
        Assert.True(wait.GetIsFinish());
    }
}
