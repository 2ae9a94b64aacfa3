/*
 * Plays small timeline sequences, written as text templates, through the shared sequencer manager
 * and checks what they leave behind. The client maps the sequence ids to templates, and the
 * constructor adds the dialog rows that Talk refers to. Tests start a sequence with Player.Play or
 * as a step of a QVQueue, advance frames with Host.Step, and read the order of callbacks from the
 * done list. Loading takes frames too, so tests that act on a running sequence first step until
 * it, its person or its sound is there.
 */
namespace Game.Tests;

public sealed class SequenceTests : IDisposable
{
    private const uint Talk = 900001;
    private const uint Picture = 900002;
    private const uint Walk = 900003;
    private const uint LongWalk = 900004;
    private const uint Sounds = 900005;
    private const uint Hum = 6201, StoppedHum = 6202, LastingHum = 6203;
    private const uint Person = 10001;

    /// <summary>
    /// The timings carry the tests. Talk pauses itself at 0.5, the moment its dialog fires. Walk
    /// lasts 4 seconds but its person moves for 2, while LongWalk ends after 1 second, halfway
    /// through the move. In Sounds, Hum stops with the sequence, StoppedHum is stopped by an event
    /// at 3 seconds, and nothing stops LastingHum.
    /// </summary>
    private readonly SampleClient client = new(
        $"Sequence\n  {Talk}  Templates/Talk\n  {Picture}  Templates/Picture\n  {Walk}  Templates/Walk\n  {LongWalk}  Templates/LongWalk\n  {Sounds}  Templates/Sounds\n",
        ("Templates/Talk.template", $"""
            Talk
              [TimelineSequence] duration: 2
              Lines
                [Timeline]
                [SeqPlotDialog] fireTime: 0.5, contentIds: 7, 8, 99, bIdleAsEnd: yes, intervalTime_audioClose: 1.5
                  plotEventFrontIdle: Story.before
                  plotEventAfterIdle: Story.after
                Hold
                  [SeqPauseSequencer] fireTime: 0.5, sequencerId: {Talk}

            """),
        ("Templates/Picture.template", "Picture\n"),
        ("Templates/Walk.template", $"""
            Walk
              [TimelineSequence] duration: 4
              Somebody
                [Timeline]
                [SeqAppearObject] objectId: {Person}, appearPos: 10 0 10, bPushOnTerrain: no
                Way
                  [SeqPlayMove] attachObjId: {Person}, moveTime: 2
                    movePos: 10 0 14, 13 0 14, 13 0 13

            """),
        ("Templates/LongWalk.template", $"""
            LongWalk
              [TimelineSequence] duration: 1
              Somebody
                [Timeline]
                [SeqAppearObject] objectId: {Person}, appearPos: 10 0 10, bPushOnTerrain: no
                [SeqPlayMove] attachObjId: {Person}, moveTime: 2, luaFunMoveDone: Arrived, movePos: 10 0 14

            """),
        ("Templates/Sounds.template", $"""
            Sounds
              [TimelineSequence] duration: 4
              Around
                [Timeline]
                [SeqPlayAudio] audioId: {Hum}, bStopAsEnd: yes, duration: 3
                [SeqPlayAudio] audioId: {StoppedHum}
                [SeqPlayAudio] audioId: {LastingHum}
                End
                  [SeqPlayAudio] fireTime: 3, audioId: {StoppedHum}, bStop: yes

            """));

    private readonly List<string> done = [];

    public SequenceTests()
    {
        GameInstance.confgis = new DBConfigManager();
        GameInstance.confgis.cfgPlotDiaogMgr.ItemTable.Add(7, [new() { dialog = "1" }, new() { dialog = "2", audio = 6101 }]);
        GameInstance.confgis.cfgPlotDiaogMgr.ItemTable.Add(8, [new() { dialog = "3" }]);
    }

    private static SequencerManage Player => GameInstance.sequencerMgr;

    public void Dispose() => client.Dispose();

    [Fact]
    public void A_dialog_holds_its_sequence_until_somebody_resumes_it()
    {
        Player.Play(Talk, () => done.Add("over"));
        // At sixty frames a second this is more than the whole two seconds of Talk, so an empty
        // list shows that the pause holds and not that time was short.
        Host.Step(200);
        Assert.Empty(done);
        Assert.Equal(0.5f, Player.Find(Talk)!.RunningTime, 0.001f);
        Assert.Equal("1 2 3 event idle event", string.Join(' ', GameInstance.model.plot1.PlotList.Select(static plot =>
            plot switch { PlotDialog line => line.Content, PlotEvent => "event", _ => "idle" })));

        Player.Resume(Talk);
        // The remaining 1.5 seconds take 90 frames, which leaves ten to spare.
        Host.Step(100);
        Assert.Equal(["over"], done);
        // The end of a sequence releases its loaded resource but keeps its object in the scene.
        // That object goes with Stop and the frame after it.
        Assert.False(ResourceManager.ResourceIsLoadedToAsset(ResourceSequencer.ResTypeName, Talk));
        Assert.NotNull(SceneObject.FindActive("Talk"));
        Player.Stop(Talk);
        Host.Step();
        Assert.Null(SceneObject.FindActive("Talk"));
    }

    [Fact]
    public void A_new_request_drops_the_earlier_one_whether_it_loads_or_plays()
    {
        Player.Play(Walk, () => done.Add("first"));
        // No frame passes between the first two requests, so this one replaces a sequence that is
        // still loading.
        Player.Play(Walk, () => done.Add("second"));
        Host.Step(60);
        // After 60 frames the second request is well short of its four seconds, so this one breaks
        // off a started sequence. With false as the last argument the resource stays loaded past
        // the end, until GCHoldOnRes releases it.
        Player.Play(Walk, () => done.Add("third"), false);
        Host.Step(300);
        Assert.Equal(["third"], done);
        Assert.True(ResourceManager.ResourceIsLoadedToAsset(ResourceSequencer.ResTypeName, Walk));
        Player.GCHoldOnRes();
        Assert.False(ResourceManager.ResourceIsLoadedToAsset(ResourceSequencer.ResTypeName, Walk));
    }

    /// <summary>
    /// Walk plays to its end within the 300 frames. Picture has a template without a
    /// TimelineSequence, and 123 is not in the sequence list, yet the queue must reach its next
    /// step in both cases.
    /// </summary>
    [Theory]
    [InlineData(Walk)]
    [InlineData(Picture)]
    [InlineData(123)]
    public void A_queue_goes_on_after_a_sequence_also_after_one_that_cannot_be_played(uint id)
    {
        var queue = new QVQueue("story");
        queue.Add(new SequencerOper(id));
        queue.Add(new EventOper(() => done.Add("next")));
        queue.Start();
        Host.Step(300);
        Assert.Equal(["next"], done);
        // Played as a queue step, a finished sequence leaves no active object, and nobody has to
        // call Stop.
        Assert.Null(SceneObject.FindActive<TimelineSequence>());
    }

    [Theory]
    [InlineData("stopped")]
    [InlineData("stopped by one who goes on himself")]
    [InlineData("gone with its scene")]
    [InlineData("begun anew by somebody else")]
    public void A_queue_goes_on_once_after_a_sequence_that_is_broken_off(string how)
    {
        var queue = new QVQueue("story");
        queue.Add(new SequencerOper(Walk));
        queue.Add(new EventOper(() => done.Add("next")));
        // This step acts as a barrier. Its script function does nothing, so the queue waits here,
        // and "last" could be added only if the broken sequence moved the queue on twice.
        queue.Add(new GuideOper(1));
        queue.Add(new EventOper(() => done.Add("last")));
        LuaScriptMgr.Instance.lua.Run("LuaGuideOper = { OperExecute = function() end }");
        queue.Start();
        Assert.True(Host.StepUntil(static () => Player.Find(Walk) != null));
        // What another sequence shows, or this one over the change of scenes, stays.
        var effect = new QVG3dEffect(7);
        Player.AddToGCObj_Effect(effect);
        if (how == "gone with its scene")
            Player.Find(Walk)!.Owner.Destroy();
        else if (how == "begun anew by somebody else")
            Player.Play(Walk);
        else
            Player.Stop(Walk);
        // Stop and this call both ask the queue to go on, and together they may advance it by one
        // step only.
        if (how == "stopped by one who goes on himself")
            queue.ExeNextOper();
        // Ten frames are far fewer than the four seconds of Walk, so a sequence begun anew is
        // still there to be found.
        Host.Step(10);
        Assert.Equal(["next"], done);
        Assert.Equal(how == "begun anew by somebody else", Player.Find(Walk) != null);
        Assert.Equal(!how.StartsWith("stopped"), effect.m_gameObject.Alive() != null);
    }

    [Fact]
    public void What_outlasts_a_sequence_goes_on_after_its_end_as_a_step()
    {
        QVScene.SetNoFilter(true);
        LuaScriptMgr.Instance.lua.Run("function Arrived() arrived = true end function HasArrived() return arrived end");
        // In this mode the queue runs a step as soon as it is added, so there is no call to Start.
        new QVQueue("story") { m_exeModel = QVQueue.ExeModel.kExeImmediate }.Add(new SequencerOper(LongWalk));
        // LongWalk is over after one second and its person needs two, so the script function is
        // reached only if the move survives the end of its sequence. HasArrived returns nil until
        // then, which does not match [true].
        Assert.True(Host.StepUntil(() =>
        {
            GameInstance.objectManager.Breathe();
            return LuaScriptMgr.Instance.CallLuaFunction("HasArrived", []) is [true];
        }));
        Assert.Equal(0, Vector3.Distance(new Vector3(10, 0, 14), GameInstance.objectManager.GetNpc(Person)!.Position), 0.1f);
        QVScene.SetNoFilter(false);
    }

    /// <summary>
    /// Stop comes as soon as the sound exists, long before the event at 3 seconds. StoppedHum must
    /// fall silent all the same, as if the skipped part had been played.
    /// </summary>
    [Theory]
    [InlineData(Hum, false)]
    [InlineData(StoppedHum, false)]
    [InlineData(LastingHum, true)]
    public void A_skipped_sequence_leaves_the_sounds_that_its_end_would_have_left(uint sound, bool isHeard)
    {
        ResourceManager.InitWWWResourceConfig($"""<AssetList><Audio><Asset Id="{sound}" Version="1" TotalSize="1" Size="1" Level="1" Name="{sound}"/></Audio></AssetList>""");
        GameInstance.audioMgr.init(true, 1, true, 1);
        Player.Play(Sounds);
        Assert.True(Host.StepUntil(() => GameInstance.audioMgr.GetAudio(sound) != null));
        Player.Stop(Sounds);
        // The audio node can still be found after it was stopped, so its state is compared and not
        // its presence.
        Assert.Equal(isHeard, GameInstance.audioMgr.GetAudio(sound)!.m_audioState == AudioManager.AudioNode.AudioState.Play);
    }

    /// <summary>
    /// The way is 4 + 3 + 1 = 8 units long and takes 2 seconds, which makes 4 units a second. After
    /// 60 frames the person is at the first corner, z 14.
    /// </summary>
    [Fact]
    public void A_person_walks_the_whole_way_in_the_given_time_and_stands_still_when_the_sequence_is_stopped()
    {
        QVScene.SetNoFilter(true);
        Player.Play(Walk, null);
        Assert.True(Host.StepUntil(static () => GameInstance.objectManager.GetNpc(Person) != null));
        var npc = GameInstance.objectManager.GetNpc(Person)!;
        Step(60);
        Assert.Equal(14, npc.Position.z, 0.1f);
        // Two frames more than the second half needs. One frame moves the person by about 0.07, so
        // the tolerance of 0.1 forgives a start that is one frame late.
        Step(62);
        Assert.Equal(0, Vector3.Distance(new Vector3(13, 0, 13), npc.Position), 0.1f);

        Player.Play(Walk, null);
        Step(30);
        Player.Stop(Walk);
        var place = npc.Position;
        Step(30);
        Assert.Equal(place, npc.Position);
        QVScene.SetNoFilter(false);

        // The person moves only when the object manager breathes, so each frame is followed by one
        // call of Breathe.
        static void Step(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                Host.Step();
                GameInstance.objectManager.Breathe();
            }
        }
    }

    /// <summary>
    /// FireEvent shows the first line and each NextTalk the following one. In a cut scene the third
    /// NextTalk finds no line left and starts the next sequence. Outside one, that sequence starts
    /// without any line being said.
    /// </summary>
    [Theory]
    [InlineData(true, "left Odo: a, top: b, right Pell: c")]
    [InlineData(false, "")]
    public void A_cut_scene_gets_one_line_each_time_it_asks(bool isCutScene, string expected)
    {
        var signals = SequencerModel.instance.signals;
        SequencerModel.instance.isStarted = isCutScene;
        signals.LeftSay.AddListener((_, name, words) => done.Add($"left {name}: {words}"));
        signals.RightSay.AddListener((_, name, words) => done.Add($"right {name}: {words}"));
        signals.TopSay.AddListener(words => done.Add($"top: {words}"));
        var next = new SceneObject("next").AddComponent<TimelineSequence>();
        next.Duration = 1;
        var group = new SceneObject("talk").AddComponent<QVTalkShowGroup>();
        group.m_nextSequence = next;
        // A line without m_type goes to the left, 1 to the right and 2 to the top, where only the
        // words are passed on.
        group.m_talkList =
        [
            new() { m_strModelName = "Odo", m_strWord = "a" }, new() { m_type = 2, m_strWord = "b" },
            new() { m_type = 1, m_strModelName = "Pell", m_strWord = "c" },
        ];
        group.FireEvent();
        for (var i = 0; i < 2; i++)
            signals.NextTalk.Dispatch();
        Assert.Equal(!isCutScene, next.IsPlaying);
        signals.NextTalk.Dispatch();
        Assert.True(next.IsPlaying);
        Assert.Equal(expected, string.Join(", ", done));
    }
}
