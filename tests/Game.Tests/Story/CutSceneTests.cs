/*
 * Covers the panel that shows the lines of a cut scene and the manager that ends one. The
 * constructor starts the facade and opens the panel; the tests then dispatch lines through the
 * sequencer's signals and count in `asked` how often the next one is requested. The second test
 * needs no lines and looks at the cameras and the finishing call.
 */
namespace Game.Tests;

public sealed class CutSceneTests : IDisposable
{
    private readonly PanelClient client = new((EUIPanel.eCutSceneDialog, """
        Talk
          [DrawPanel]
          [CutSceneView] m_leftRoot: Left, m_rightRoot: Right, m_leftView: Left, m_rightView: Right, m_otherRoot: Other, m_nextBtn: Next
            m_curName: Other/Name
            m_curWord: Other/Words
            m_topWord: Top
            m_BackGroundBlack: Black
            m_BackGroundBlackText: Black/Text
            m_GameCutScneneRoot: Other
          Left
          Right
          Other
            Name
              [Label]
            Words
              [Label]
          Top
            [Label]
          Next
            [Button]
          Black
            [Sprite]
            Text
              [Label]

        """));

    private readonly CutSceneView view;
    private int asked;

    public CutSceneTests()
    {
        new CutSceneFacade().Startup();
        CutSceneView.m_activeTalk = true;
        client.Show(EUIPanel.eCutSceneDialog);
        // The view exists only once the panel has been shown, so this must follow Show.
        view = ((CutSceneMediator)PanelClient.Ui.GetUIControl(EUIPanel.eCutSceneDialog)!).View!;
        Signals.NextTalk.AddListener(() => asked++);
    }

    private static SequencerSignal Signals => SequencerModel.instance.signals;

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(true, 0, 0)] // it waits for its reader
    [InlineData(true, 1, 1)] // the tap shows the whole line, which is read for 2 seconds
    [InlineData(true, 2, 1)]
    [InlineData(false, 0, 1)] // captions stand there whole
    public void A_line_asks_for_the_next_one_once(bool isSpoken, int taps, int expected)
    {
        if (isSpoken)
            Signals.LeftSay.Dispatch(0, "Sill", "Hush.");
        else
            Signals.TopSay.Dispatch("The stones hum.");
        Host.Step(10);
        for (var i = 0; i < taps; i++)
            UIEventListener.Get(view.m_nextBtn.Owner).onClick!(view.m_nextBtn.Owner);
        // The first tap completes the line and the second asks for the next at once, so only two
        // taps have an effect before any waiting.
        Assert.Equal(taps == 2 ? 1 : 0, asked);
        // Long enough for the reading time to pass. A spoken line without a tap still asks for
        // nothing, while a tapped one and a caption ask once.
        if (taps < 2)
            Host.Step(180);
        Assert.Equal(expected, asked);
        Assert.Equal((isSpoken, false, !isSpoken), (view.m_leftRoot.ActiveSelf, view.m_rightRoot.ActiveSelf, view.m_topWord.Owner.ActiveSelf));
    }

    [Theory]
    [InlineData(77)] // unknown
    [InlineData(78)] // its package is missing
    public void The_end_gives_the_camera_back_also_when_there_is_no_such_scene(int scene)
    {
        using var log = new CapturedLog();
        // Scene 78 is listed but has no package file, and 77 isn't listed at all, so the search
        // fails in one case and the load in the other.
        ResourceManager.InitWWWResourceConfig("""<AssetList><Scene><Asset Id="78" Version="1" TotalSize="1" Size="1" Level="1" Name="gone"/></Scene></AssetList>""");
        // Both cameras carry the main tag; only the one known to the app may be active once the
        // cut scene has ended.
        var cameras = Enumerable.Range(0, 2).Select(static i => new SceneObject($"{i}") { Tag = Camera.MainTag }.AddComponent<Camera>()).ToArray();
        LogicApp.instance!.MainCamera = cameras[1];
        var ended = 0;
        CutSceneMgr.instance.finishCutSceneCall = () => ended++;
        CutSceneMgr.instance.addCutScene(scene);
        Assert.True(Host.StepUntil(() => ended > 0));
        // The callback must come once even though the scene failed, or whoever waits for the end
        // would hang or go on twice.
        Assert.Equal((1, true), (ended, CutSceneMgr.instance.IsPlayEnd));
        Assert.Equal([false, true], cameras.Select(static camera => camera.Owner.ActiveSelf));
    }
}
