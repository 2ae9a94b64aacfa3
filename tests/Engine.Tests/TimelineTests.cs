/*
 * Plays a small timeline without a display and compares what its events report with the expected
 * order. The notes write into one shared list, so a test reads the course of the playback from it.
 * The constructor runs before each test and builds a sequence with one track: a runs from 0.2 to
 * 0.9 and b from 0.8 to 1.2. Frames last half a second, so one frame can pass several of these
 * moments.
 */
namespace Engine.Tests;

public class TimelineTests
{
    private readonly List<string> heard = [];
    private readonly TimelineSequence sequence;

    private sealed class Note : TimelineEvent
    {
        public List<string> Heard = null!;
        public override void FireEvent() => Heard.Add($"{Owner.Name} fire");
        public override void ProcessEvent(float time) => Heard.Add($"{Owner.Name} {time:0.0}");
        public override void EndEvent() => Heard.Add($"{Owner.Name} end");
        public override void StopEvent() => Heard.Add($"{Owner.Name} stop");
        public override void UndoEvent() => Heard.Add($"{Owner.Name} undo");
    }

    public TimelineTests()
    {
        Host.StartHeadless(0.5);
        sequence = new SceneObject("sequence").AddComponent<TimelineSequence>();
        var track = new SceneObject("track", sequence.Owner).AddComponent<Timeline>();
        // b is added before a, so the order of the tree alone would give a wrong result.
        foreach (var (name, at, duration) in new[] { ("b", 0.8f, 0.4f), ("a", 0.2f, 0.7f) })
        {
            var note = new SceneObject(name, track.Owner).AddComponent<Note>();
            (note.FireTime, note.Duration, note.Heard) = (at, duration, heard);
        }
    }

    [Fact]
    public void Events_come_in_the_order_of_time_also_when_a_frame_jumps_over_them()
    {
        sequence.Finished = () => heard.Add("finished");
        sequence.Play();
        // At 0.5 a has fired and stands at 0.3. At 1.0 b has fired, a has ended and b stands at
        // 0.2; at 1.5 b has ended.
        Host.Step(4);
        Assert.Equal(["a fire", "a 0.3", "b fire", "a end", "b 0.2", "b end", "finished"], heard);
        Assert.False(sequence.IsPlaying);
    }

    [Fact]
    public void A_pause_holds_time_going_back_undoes_and_a_stop_reaches_what_had_fired()
    {
        sequence.Play();
        Host.Step(2);
        sequence.Pause();
        Host.Step(5);
        Assert.Equal(1, sequence.RunningTime);
        heard.Clear();
        // b started at 0.8 and is undone. a, which was over at 0.9, is under way again at 0.5, so
        // the later stop reaches it.
        sequence.RunningTime = 0.5f;
        Assert.Equal(["b undo"], heard);
        sequence.Play();
        sequence.Stop();
        Assert.Equal(["b undo", "a stop"], heard);
    }

    private sealed class Hold : TimelineEvent
    {
        public override void FireEvent() => Sequence!.Pause();
    }

    [Fact]
    public void An_event_that_pauses_holds_its_own_moment_and_a_sequence_below_keeps_its_events()
    {
        var hold = new SceneObject("hold", sequence.Owner).AddComponent<Hold>();
        hold.FireTime = 0.85f;
        var below = new SceneObject("below", sequence.Owner).AddComponent<TimelineSequence>();
        new SceneObject("its", below.Owner).AddComponent<Note>().Heard = heard;
        sequence.Play();
        // The second frame aims at 1.0 but halts at 0.85, before a ends at 0.9.
        Host.Step(4);
        Assert.Equal((0.85f, true), (sequence.RunningTime, sequence.IsPaused));
        Assert.DoesNotContain("a end", heard);
        sequence.Play();
        Host.Step(2);
        Assert.Equal("b end", heard[^1]);
        Assert.DoesNotContain("its fire", heard);
    }

    [Fact]
    public void Events_of_the_same_moment_come_in_the_order_of_the_tree_however_many_there_are()
    {
        // An unstable sort may keep the order of a short list by chance; forty entries bring it to
        // light.
        var names = Enumerable.Range(0, 40).Select(static i => $"{i}").ToList();
        foreach (var name in names)
        {
            var note = new SceneObject(name, sequence.Owner).AddComponent<Note>();
            (note.FireTime, note.Heard) = (int.Parse(name) % 3 * 0.1f, heard);
        }
        sequence.Play();
        Host.Step(2);
        // The track's a and b fire too, so names.Contains drops them. OrderBy is stable and gives
        // 0, 3, 6 and so on, then 1, 4.
        Assert.Equal(names.OrderBy(static name => int.Parse(name) % 3), heard.Where(static line => line.EndsWith("fire")).Select(static line => line[..^5]).Where(names.Contains));
    }
}
