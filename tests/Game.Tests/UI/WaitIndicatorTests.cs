/*
 * Checks that the wait indicator stays up while any message is unanswered, and comes down by
 * itself once the given times have run out.
 */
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

        // each wait has its own end
        wait.Show(1052, 4);
        Host.Step(60);
        wait.Show(1070, 5);
        // No Hide is called here: after 290 steps the indicator is still up, and within 20 more it
        // ends by time alone.
        Host.Step(230);
        Assert.False(wait.GetIsFinish());
        Host.Step(20);
        Assert.True(wait.GetIsFinish());

        wait.Show(1052, 0); // as long as it takes
        Host.Step(1800);
        Assert.False(wait.GetIsFinish());
    }
}
