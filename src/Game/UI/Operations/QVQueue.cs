namespace Game;

/// <summary>
/// Runs steps one after another: panels, dialogs, sequences, script guides. A step that ends starts the next one
/// within the same call.
/// </summary>
public class QVQueue
{
    public enum QueueEvent
    {
        COMPLETE = 0,
    }

    public enum State
    {
        kNotActive = 0,
        kRuning = 1,
        kComplete = 2,
    }

    public enum ExeModel
    {
        /// <summary>A step added to a queue at rest starts at once.</summary>
        kExeImmediate = 0,

        kExeWaitForStart = 1,
    }

    /// <summary>Takes the steps that are committed without a queue.</summary>
    public static QVQueue DefaultQueue { get; } = new();

    private readonly List<Oper> m_opers = [];
    private readonly Lifetime waiting = Lifetimes.Queued.Open("queue");
    private int m_step;
    private Action? m_queueComplete;

    public QVQueue()
    {
        name = "QVQueue";
        Log.Write(LogLevel.INFO, "QVQueue", "队列：创建队列,未命名", null);
    }

    public QVQueue(string name) => this.name = name;

    public string name { get; }

    public State m_state { get; private set; } = State.kNotActive;

    public ExeModel m_exeModel { get; set; } = ExeModel.kExeWaitForStart;

    public void Add(Oper oper)
    {
        WriteLog(LogLevel.INFO, $"QVQueue {name} Add oper = {oper}");
        m_opers.Add(oper);
        Join(oper);
    }

    public void Insert(int index, Oper oper)
    {
        WriteLog(LogLevel.INFO, $"QVQueue {name} Insert index = {index}, oper = {oper}");
        m_opers.Insert(index, oper);
        Join(oper);
    }

    /// <summary>Goes on with the first step that has not run yet.</summary>
    public void Start()
    {
        WriteLog(LogLevel.INFO, $"QVQueue {name} Start count = {m_opers.Count}m_step = {m_step}");
        foreach (var oper in m_opers)
            WriteLog(LogLevel.INFO, oper.ToString());
        if (m_state == State.kRuning)
            WriteLog(LogLevel.WARN, "is running!, ctrl invalid!");
        else
            ExeOper();
    }

    public void Dispatch(Oper oper, QueueEvent queueEvent) => EventHandle(oper, queueEvent);

    /// <summary>Only the current step's end counts: an earlier step may report twice.</summary>
    public void EventHandle(Oper oper, QueueEvent queueEvent)
    {
        if (queueEvent == QueueEvent.COMPLETE && ReferenceEquals(oper, CurOper()))
            ExeNextOper();
    }

    public Oper? CurOper() => m_step < m_opers.Count ? m_opers[m_step] : null;

    /// <summary>Something that is still to come was queued in the ring, or waits for it: held up, it would miss the battle.</summary>
    internal bool IsForBattle
    {
        get
        {
            for (var i = m_step + 1; i < m_opers.Count; i++)
            {
                if (m_opers[i] is WaitSwitchCompleteOper way)
                    return way.LeadsToRing;
                if (m_opers[i].IsQueuedInBattle)
                    return true;
            }
            return false;
        }
    }

    public void ExeOper()
    {
        if (CurOper() is { } oper)
        {
            m_state = State.kRuning;
            // What was queued in a ring and comes after it must not open in the next one.
            if (!GameInstance.scene.IsAtBattle)
                m_opers.ForEach(static step => step.IsQueuedInBattle = false);
            try
            {
                oper.Execute();
            }
            catch (Exception fault)
            {
                // Nobody else would end a step that has failed.
                EngineLog.Exception(fault);
                oper.Complete();
            }
            return;
        }

        m_state = State.kComplete;
        waiting.End();
        WriteLog(LogLevel.INFO, $"QVQueue {name} complete!");
        m_queueComplete?.Invoke();
    }

    public void ExeNextOper()
    {
        // Past the end it would miss what is queued later.
        m_step = Math.Min(m_step + 1, m_opers.Count);
        ExeOper();
    }

    public void AddCompleteEvent(Action action)
    {
        m_queueComplete -= action;
        m_queueComplete += action;
    }

    public void SetCompleteEvent(Action? action) => m_queueComplete = action;

    public void ReSet()
    {
        Clear();
        m_queueComplete = null;
        m_exeModel = ExeModel.kExeWaitForStart;
    }

    public void Clear()
    {
        m_opers.Clear();
        m_step = 0;
        m_state = State.kNotActive;
        waiting.End();
    }

    public void WriteLog(LogLevel level, string info) => Log.Write(level, "QVQueue", "队列:{0}, 队列信息:{1}", [name, info]);

    private void Join(Oper oper)
    {
        oper.Commit(this);
        // One who signs in next didn't ask for it, and a step that nobody ends any more would hold up his own.
        waiting.AtEnd(() =>
        {
            if (CurOper() != null)
                Clear();
        });
        if (m_exeModel == ExeModel.kExeImmediate && m_state != State.kRuning)
            Start();
    }
}
