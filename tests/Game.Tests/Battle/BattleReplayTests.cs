/*
 * Plays a recorded battle from a file and checks that it pauses when told to and goes on after
 * ContinueReplay.
 */
namespace Game.Tests;

public class BattleReplayTests
{
    private const ushort Shown = 9001;

    [Fact]
    public void A_recorded_battle_waits_until_told_to_go_on()
    {
        using var folders = new DataFolders();
        var path = Folders.Persistent + "/battle.dat";
        // Each record starts with its length, 0005, which counts itself, then the command 2329,
        // which is 9001, and one byte of body.
        File.WriteAllBytes(path, Convert.FromHexString("0005232901" + "0005232902" + "0005232903"));
        var seen = new List<int>();
        var replay = new BattleReplayManager();
        GameInstance.net.MapHandle(Shown, packet =>
        {
            seen.Add(packet.Bytes.readByte());
            replay.IsReplayWait = seen.Count == 2;
        }, false);

        replay.SetReplayData(path);
        Assert.True(replay.StartReplay());
        Host.Step(5);
        Assert.Equal([1, 2], seen);
        replay.ContinueReplay();
        Host.Step(2);
        Assert.Equal([1, 2, 3], seen);
    }
}
