// Written by tools/Actions; change that and run it.
#nullable enable
namespace Game;

public partial class AsyncActionProcessor
{
    /// <summary>
    /// A call without arguments already fits the inner queue and is stored as it stands, without a
    /// pooled holder. The lock is still needed, because Queue&lt;T&gt; does not support a writer on
    /// one thread beside a writer or reader on another.
    /// </summary>
    public void QueueAction(MyAction action)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action);
    }

    /// <summary>
    /// One hold of the lock covers renting the holder, filling it and queuing it. A thread in
    /// DequeueAction therefore finds either no call or one whose argument is in place.
    /// </summary>
    public void QueueAction<T1>(MyAction<T1> action, T1 t1)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1);
    }

    public void QueueAction<T1, T2>(MyAction<T1, T2> action, T1 t1, T2 t2)
    {
        // This must be the very object that the constructor gave to m_ActionQueue. With another
        // one, DequeueAction could change the queue while this call is adding to it.
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2);
    }

    /// <summary>
    /// Nothing runs here. The call is made later, on whichever thread runs HandleActions or invokes
    /// what DequeueAction returned, so the action must not rely on the thread that queued it.
    /// </summary>
    public void QueueAction<T1, T2, T3>(MyAction<T1, T2, T3> action, T1 t1, T2 t2, T3 t3)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3);
    }

    public void QueueAction<T1, T2, T3, T4>(MyAction<T1, T2, T3, T4> action, T1 t1, T2 t2, T3 t3, T4 t4)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4);
    }

    /// <summary>
    /// A running call may queue another through this method: HandleActions makes its calls without
    /// holding the lock, and the new one goes to the back of the queue.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5>(MyAction<T1, T2, T3, T4, T5> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6>(MyAction<T1, T2, T3, T4, T5, T6> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6);
    }

    /// <summary>
    /// Calls queued by one thread keep their order, while between threads the order is that in
    /// which they get the lock. If one thread queues a1 then a2 and another queues b1, b1 may land
    /// before, between or after them, but a2 stays behind a1.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7>(MyAction<T1, T2, T3, T4, T5, T6, T7> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9);
    }

    /// <summary>
    /// The delegate and the values fix T1 to T10, so neither the caller nor the inner call has to
    /// write them out. The inner overload is picked by the delegate type and the number of values.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11);
    }

    /// <summary>
    /// The lock statement releases m_Lock also when the inner call throws, so a failed queuing does
    /// not shut out later callers.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13);
    }

    /// <summary>
    /// The body needs a twin in DelayActionProcessor with the same delegate type and count: 14
    /// values here go to the 14-value overload there. Adding or dropping an arity has to be done in
    /// both classes.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15);
    }

    /// <summary>
    /// Sixteen values are the most that a MyAction overload takes here. A longer call can go
    /// through QueueActionWithDelegation, with its values in an object array.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15, T16 t16)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16);
    }

    /// <summary>
    /// MyFunc&lt;TResult&gt; is not a MyAction even without arguments, so the inner queue has to
    /// wrap it. This method returns void, so the caller gets no result from the function.
    /// </summary>
    public void QueueAction<TResult>(MyFunc<TResult> action)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action);
    }

    public void QueueAction<T1, TResult>(MyFunc<T1, TResult> action, T1 t1)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1);
    }

    public void QueueAction<T1, T2, TResult>(MyFunc<T1, T2, TResult> action, T1 t1, T2 t2)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2);
    }

    /// <summary>
    /// TResult comes after the argument types, so three values mean four type arguments. For a
    /// MyFunc&lt;int, int, string, bool&gt;, T3 is string and TResult is bool.
    /// </summary>
    public void QueueAction<T1, T2, T3, TResult>(MyFunc<T1, T2, T3, TResult> action, T1 t1, T2 t2, T3 t3)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3);
    }

    public void QueueAction<T1, T2, T3, T4, TResult>(MyFunc<T1, T2, T3, T4, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4);
    }

    /// <summary>
    /// The lock is held just while the call is stored. A slow function does not keep other threads
    /// from queuing, since it runs after the lock is released.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, TResult>(MyFunc<T1, T2, T3, T4, T5, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9);
    }

    /// <summary>
    /// An exception from the function does not reach this caller. It comes up where the call is
    /// made, and HandleActions logs it there and goes on with the next call.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12);
    }

    /// <summary>
    /// One call adds one entry to the queue, whether the inner queue found a pooled holder or fell
    /// back to a lambda, so CurActionNum counts both alike.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15);
    }

    /// <summary>
    /// This is the widest overload, with 16 values and 17 type arguments. The delegate type alone
    /// separates it from the MyAction overload, which takes as many values.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15, T16 t16)
    {
        lock (m_Lock)
            m_ActionQueue.QueueAction(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16);
    }
}
