/*
 * Plays sequences in the town scene and lets a page hold, step and scrub them. Open starts
 * Prepare, which swaps the scenery, places the hero and sets IsOpen last; until then Play and
 * PlayCutScene return at once. Both clear away the earlier sequence through Stop. OnLateFrame
 * copies the running time to Slider and Clock, so these must be set before a sequence is found.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Plays sequences in the town, with a hero where new players stand.</summary>
public sealed class SequenceDesk : Component
{
    private const uint Town = 1010600;
    private const uint Look = 200001;
    private const int Finale = 1010890;
    private const string Scenery = "CJ";

    private static readonly Vector3 start = new(50, 0, 46);

    private SceneObject? ring;
    private SceneObject? town;
    /// <summary>
    /// The id given to the last Play, 0 for none; a cut-scene leaves it at 0.
    /// </summary>
    private uint playing;
    private bool isStepping;

    public Slider Slider { get; set; } = null!;

    public Label Clock { get; set; } = null!;

    public bool IsOpen { get; private set; }

    public TimelineSequence? Sequence => SceneObject.FindActive<TimelineSequence>();

    public void Open() => StartRoutine(Prepare());

    public void Close()
    {
        Stop();
        GameInstance.hero.DisAppear();
        QVCamera.instance.Detach();
        QVScene.SetNoFilter(false);
        town.Alive()?.SetActive(false);
        ring.Alive()?.SetActive(true);
        IsOpen = false;
    }

    public void Play(uint id)
    {
        if (!IsOpen)
            return;
        Stop();
        LuaHook.Call("StoryCamera.Home.FireEvent");
        GameInstance.sequencerMgr.Play(playing = id);
    }

    /// <summary>Plays a battle's cut-scene as the battle would, if it had any: with its talk, and an end that gives everything back.</summary>
    public void PlayCutScene()
    {
        if (!IsOpen)
            return;
        Stop();
        StartRoutine(Steps());

        static IEnumerator Steps()
        {
            if (GameInstance.ui.GetUIControl(EUIPanel.eCutSceneDialog) is null)
                new CutSceneFacade().Startup();
            CutSceneView.m_activeTalk = true;
            GameInstance.signals.commanUI.Show.Dispatch(EUIPanel.eCutSceneDialog, []);
            // The cut-scene is added only once its dialog shows, and after the end handlers below
            // are in place.
            while (!GameInstance.ui.GetUIControl(EUIPanel.eCutSceneDialog)!.IsShow())
                yield return null;
            GameInstance.hero.visible = false;
            CutSceneMgr.instance.finishCutSceneCall = EndCutScene;
            SequencerModel.instance.signals.BattleAnimationEnd.AddOnce(CutSceneMgr.instance.finishCutScene);
            CutSceneMgr.instance.addCutScene(Finale);
        }
    }

    public void Hold()
    {
        if (Sequence is { IsPlaying: true } sequence)
            sequence.Pause();
        else
            Sequence?.Play();
    }

    /// <summary>
    /// Lets the sequence run and leaves a flag, on which OnLateFrame pauses it again.
    /// </summary>
    public void StepFrame()
    {
        Sequence?.Play();
        isStepping = true;
    }

    /// <summary>Shows the moment under the thumb, and holds there.</summary>
    public void SetTime()
    {
        // OnLateFrame moves the slider too, and a change raised by that must not pause the
        // sequence. With End 10 and the thumb at 0.5, a running time of 4.99 is left alone, while
        // 4 jumps to 5.
        if (Sequence is not { } sequence || MathF.Abs(Slider.Value * sequence.End - sequence.RunningTime) < 0.02f)
            return;
        sequence.Pause();
        sequence.RunningTime = Slider.Value * sequence.End;
        StepFrame();
    }

    /// <summary>
    /// The camera test also matches when there is no sequence at all, so the main camera comes back
    /// then too.
    /// </summary>
    protected override void OnLateFrame()
    {
        // one that has ended may have switched to a camera of its own
        if (IsOpen && Sequence is not ({ IsPlaying: true } or { IsPaused: true }))
            QVCamera.instance.mainCamera?.Owner.SetActive(true);
        if (Sequence is not { } sequence)
            return;
        if (isStepping)
            sequence.Pause();
        isStepping = false;
        // An End of 0 would divide by zero, so the thumb rests at 0 instead.
        Slider.Value = sequence.End > 0 ? sequence.RunningTime / sequence.End : 0;
        Clock.Text = $"{sequence.RunningTime:0.00} / {sequence.End:0.0} s";
    }

    private static void EndCutScene()
    {
        CutSceneMgr.instance.isStarted = false;
        GameInstance.signals.commanUI.Hide.Dispatch(EUIPanel.eCutSceneDialog);
    }

    private void Stop()
    {
        PlotManage.ClosePlot();
        if (playing != 0)
            GameInstance.sequencerMgr.Stop(playing);
        GameInstance.objectManager.RemoveAllObject();
        playing = 0;
    }

    private IEnumerator Prepare()
    {
        // Ring and town are searched by the same name, so the ring must be found and switched off
        // before the town is looked up. Close only hides the town, which lets a later opening skip
        // the loading.
        ring ??= SceneObject.FindActive(Scenery);
        ring.Alive()?.SetActive(false);
        if (town.Alive() is null)
        {
            var level = (ResourceScene)ResourceManager.LoadResource(ResourceScene.ResTypeName, Town, null)!;
            while (!level.IsToAssets)
                yield return null;
            var load = Scenes.LoadAsync(level.SceneName, true);
            while (!load.Done)
                yield return null;
            town = SceneObject.FindActive(Scenery);
        }
        town.Alive()?.SetActive(true);
        QVScene.SetNoFilter(true);
        var hero = GameInstance.hero;
        (hero.ModelId, hero.Position, hero.Direction) = (Look, start, new Vector3(0, 180, 0));
        hero.Appear();
        hero.AttachMainCamera();
        // Play is refused until the hero's model is loaded, because IsOpen is set only after this
        // wait.
        while (hero.ObjectModel?.mainModel is not { isLoaded: true })
            yield return null;
        IsOpen = true;
    }
}
