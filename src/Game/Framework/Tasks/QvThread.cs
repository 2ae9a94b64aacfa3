using System.Collections;

namespace Game;

/// <summary>
/// Runs one action on a worker thread and reports its end on the main thread. The action must not touch
/// scene objects.
/// </summary>
public sealed class QvThread(Action? action, QvThreadComplete? completeAction = null, QvThreadError? errorAction = null)
{
    private readonly Action? mAction = action;
    private readonly QvThreadComplete? mCompleteAction = completeAction;
    private readonly QvThreadError? mErrorAction = errorAction;
    private volatile Thread? m_thread;
    private volatile bool isEnd;
    private Exception? mErrorException;
    private Routine? mIE;

    /// <summary>The action has returned or thrown, or <see cref="End"/> was called.</summary>
    public bool IsEnd => isEnd;

    /// <summary>Has a worker make something that a task waits for.</summary>
    public static QvResult<T> Run<T>(Func<T> work)
    {
        var result = new QvResult<T>();
        var working = RealWork.Begin();
        new Thread(() =>
        {
            result.Fill(work);
            working.Dispose();
        })
        { IsBackground = true, Name = nameof(QvThread) }.Start();
        return result;
    }

    /// <summary>The same for work of which only the end counts.</summary>
    public static QvResult<bool> Run(Action work) => Run(() =>
    {
        work();
        return true;
    });

    public void Start()
    {
        if (mIE != null)
            CoroutineManager.StopCoroutine(mIE);
        mIE = CoroutineManager.StartCoroutine(Watch());
        var working = RealWork.Begin();
        m_thread = new Thread(() =>
        {
            Work();
            working.Dispose();
        })
        { IsBackground = true, Name = nameof(QvThread) };
        m_thread.Start();
    }

    /// <summary>Reports completion at the next frame, whether or not the worker still runs.</summary>
    public void End() => isEnd = true;

    private void Work()
    {
        Exception? exception = null;
        try
        {
            mAction?.Invoke();
        }
        catch (Exception thrown)
        {
            exception = thrown;
        }
        // Nobody waits any more for the worker of an earlier start.
        if (m_thread != Thread.CurrentThread)
            return;
        mErrorException = exception;
        isEnd = true;
    }

    private IEnumerator Watch()
    {
        while (!isEnd)
            yield return null;
        if (mErrorException == null)
            mCompleteAction?.Invoke();
        else if (mErrorAction != null)
            mErrorAction(mErrorException);
        else
            EngineLog.Exception(mErrorException);
    }
}
