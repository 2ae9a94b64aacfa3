namespace Game;

/// <summary>
/// Plays the queue of one dialog panel, by itself or led by taps, also of the return or space key. A tap completes the line that is being typed; the next
/// one cuts its voice and pause short. Pauses are real time, whatever the game's speed.
/// </summary>
public class DialogMediator(PlotUIType uiType) : UITemplateMediator<DialogView>
{
    private const string logModel = "Plot";
    private const float DesignWidth = 1138;
    private const float DesignHeight = 640;

    private readonly Dictionary<string, List<uint>> m_resPool = [];
    private readonly Dictionary<string, List<uint>> m_resPoolHoldOn = [];
    private bool m_isShow;
    private bool m_active;
    private int m_preIndex;
    private int m_curIndex;

    /// <summary>When the line that stands there was read out; 0 before.</summary>
    private float m_pauseBegan;

    private bool m_bClearRes = true;

    private PlotQueueModel Queue { get; } = PlotManage.ModelOf(uiType)!;

    private List<Plot> Records => Queue.PlotList;

    private static bool IsTapped => Input.IsButtonPressed(0) || Input.IsKeyPressed(KeyCode.Return) || Input.IsKeyPressed(KeyCode.Space);

    public override void OnCreated(object view, object?[]? args)
    {
        base.OnCreated(view, args);
        if (View.Alive() is not { } dialog)
            return;
        FitToScreen(dialog);
        if (QVAdapt.instance.UICam.Alive() is { } camera && dialog.bottomNode.Alive() is { } bottom)
            dialog.SetBottomNodePos(camera.ScreenToWorld(new Vector3(Screen.Width / 2, 0, camera.WorldToScreen(bottom.Position).z)));
        var signals = GameInstance.signals.plot;
        signals.clearDialog.AddListener(ClearDialog);
        signals.unloadHoldOnRes.AddListener(UloadHoldOnRes);
    }

    /// <summary>A panel that took its place gives it back without arguments. The play ended when it was hidden, and no tap would close it.</summary>
    public override bool Show(object?[]? args) => args is null && Records.Count == 0 || base.Show(args);

    /// <summary>A play that is running goes on with its new settings.</summary>
    public override void OnShow(object?[]? args)
    {
        m_active = true;
        if (args is [bool clearRes, ..])
            m_bClearRes = clearRes;
        base.OnShow(args);
        m_isShow = true;
        GameInstance.scene.SetEnabledClick(false);
    }

    /// <summary>The play ends at once, so that a dialog that begins during the fade, or while the panel is made, doesn't find the old lines.</summary>
    public override bool Hide(byte hideType, bool isDestory)
    {
        if (IsLogicShow)
            EndPlay();
        return base.Hide(hideType, isDestory);
    }

    public override void OnHide()
    {
        Reset();
        base.OnHide();
        m_isShow = false;
        if (!PlotManage.IsAnyShown())
        {
            GameInstance.scene.SetEnabledClick(true);
            PlotDialog.RecoverTimeScale();
        }
        GameInstance.signals.plot.hide.Dispatch();
        Release(m_resPool);
    }

    public override void OnDestory()
    {
        if (m_isShow)
            OnHide();
    }

    public override void Breathe()
    {
        if (!m_active || View.Alive() is not { Owner.ActiveInHierarchy: true } view || Records.Count == 0)
            return;
        if (m_curIndex == 0 || (Queue.ExcuteType == PlotExcuteType.kAuto ? IsOver(Records[m_preIndex], view) : IsTappedAway(Records[m_preIndex], view)))
            Advance();
    }

    /// <summary>Ends the play and clears its pictures.</summary>
    public void Reset()
    {
        EndPlay();
        View.Alive()?.ClearHead();
        View.Alive()?.ClearGoodsImg();
    }

    /// <summary>The panel stays, with its last text, until it is shown again or hidden.</summary>
    public void ClearDialog()
    {
        if (View.Alive() is null)
            return;
        Reset();
        OverTypeWriter();
    }

    public void UloadHoldOnRes() => Release(m_resPoolHoldOn);

    /// <summary>Starts a line.</summary>
    public void SetTypeWriter(PlotDialog dialog)
    {
        if (View.Alive() is not { } view)
            return;
        dialog.PlayAudio();
        view.writerNumPerSecond = dialog.CharPerSecond != 0 ? dialog.CharPerSecond : Queue.WriterNumPerSecond;
        view.EnableScreenBoxCllider(dialog.bEnableSreenCollider);
        view.writerText = dialog.Content;
        view.SetName(dialog.Name);
        view.SetGoodsImg(dialog.goodsAtlas, dialog.goodsImgId);
        view.SetHead(dialog);
        if (dialog.AudioId != 0)
            AddToPool(ResourceAudio.ResTypeName, dialog.AudioId, !m_bClearRes);
        if (dialog.ImgID != 0)
            AddToPool(ResourceTexture.ResTypeName, ResourceTexture.GetTextureID(DialogView.PictureType, dialog.ImgID), !m_bClearRes);
    }

    /// <summary>Types words behind their speaker's name and changes nothing else. Scripts pass a head, which isn't shown.</summary>
    public void SetTypeWriter(string? name, string? text, object? headAtlas, object? headImage, object? headPosition) =>
        View.Alive()?.writerText = (string.IsNullOrEmpty(name) ? "" : $"[b][i]{name}[/b][/i]:") + text;

    public void MoveNext() => (m_preIndex, m_curIndex) = (m_curIndex, m_curIndex + 1);

    public void Pause() => m_active = false;

    public void Resume() => m_active = true;

    public void OverTypeWriter() => View.Alive()?.OverWriter();

    /// <summary>The whole line stands there.</summary>
    public bool WriterState()
    {
        if (View.Alive() is { } view)
            return view.IsWriteFinished;
        Log.Write(LogLevel.ERROR, "please run DialogueEnterCommand before!", []);
        return false;
    }

    public bool IsActive() => m_isShow && View.Alive() != null;

    /// <summary>Up to twice as wide as high, the dialog takes the screen's width.</summary>
    private static void FitToScreen(DialogView view)
    {
        if (Screen.Width / Screen.Height > 1 || LogicApp.instance.Alive()?.UIRoot.Alive() is not { LocalScale.x: not 0 and var rootScale })
            return;
        var scale = Screen.Width * (DesignHeight / rootScale) / Screen.Height / DesignWidth;
        view.Owner.LocalScale = new Vector3(scale, scale, scale);
    }

    /// <summary>Automatic play: whether the next record may start.</summary>
    private bool IsOver(Plot record, DialogView view)
    {
        if (record is not PlotDialog line)
            return record is not PlotIdle || IsTapped;
        if (m_pauseBegan != 0)
        {
            // Whoever waits for the next line may shorten the pause meanwhile.
            var pause = line.IntervalTime != 0 ? line.IntervalTime : Queue.IntervalTime;
            if (m_pauseBegan + (Clock.Scale != 0 ? pause / Clock.Scale : 0) > Clock.UnscaledNow)
            {
                if (Queue.TouchRunNextEnable && IsTapped)
                    m_pauseBegan = float.NegativeInfinity;
                return false;
            }
            m_pauseBegan = 0;
            return true;
        }
        if (!view.IsWriteFinished)
        {
            if (Queue.TouchEndEnable && IsTapped)
                view.OverWriter();
            return false;
        }
        if (line.bDelayed)
            return true;
        if (!line.IsAudioStop())
        {
            if (Queue.TouchRunNextEnable && IsTapped)
            {
                line.ReleaseAudio();
                m_pauseBegan = float.NegativeInfinity;
            }
            return false;
        }
        line.ReleaseAudio();
        line.bDelayed = true;
        m_pauseBegan = Clock.UnscaledNow;
        return false;
    }

    /// <summary>Play led by taps: whether the next record may start.</summary>
    private bool IsTappedAway(Plot record, DialogView view)
    {
        if (record is PlotEvent && m_curIndex >= Records.Count)
            return true;
        if (!IsTapped)
            return record is not (PlotDialog or PlotIdle or PlotEvent);
        if (record is not PlotDialog line)
            return true;
        if (!view.IsWriteFinished && Queue.TouchEndEnable)
        {
            view.OverWriter();
            return false;
        }
        line.ReleaseAudio();
        return true;
    }

    private void Advance()
    {
        if (m_curIndex >= Records.Count)
        {
            EndPlay();
            PlotManage.ClosePlot(uiType);
            return;
        }
        var record = Records[m_curIndex];
        // First, as an event may begin another dialog.
        MoveNext();
        if (record is PlotEvent happening)
            happening.OnEvent();
        else if (record is PlotDialog line)
            SetTypeWriter(line);
    }

    private void EndPlay()
    {
        if (m_curIndex > 0 && Records.ElementAtOrDefault(m_preIndex) is PlotDialog line && !line.IsAudioStop())
            line.ReleaseAudio();
        m_active = false;
        (m_preIndex, m_curIndex, m_pauseBegan) = (0, 0, 0);
        Records.Clear();
    }

    private void AddToPool(string resTypeName, uint resId, bool bHoldOn)
    {
        var pool = bHoldOn ? m_resPoolHoldOn : m_resPool;
        if (!pool.TryGetValue(resTypeName, out var ids))
            pool.Add(resTypeName, ids = []);
        if (!ids.Contains(resId))
            ids.Add(resId);
    }

    private static void Release(Dictionary<string, List<uint>> pool)
    {
        foreach (var (type, ids) in pool)
        {
            Log.Write(LogLevel.INFO, logModel, "剧情对话资源释放:{0}, {1}", [type, ids.Count]);
            foreach (var id in ids)
            {
                if (type == ResourceAudio.ResTypeName)
                    GameInstance.audioMgr.StopAudio(id, true);
                ResourceManager.UnloadAssets(type, id);
                ResourceManager.UnloadSerialize(type, id);
            }
            ids.Clear();
        }
    }
}
