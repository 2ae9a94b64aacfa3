// Written by tools/Actions; change that and run it.
#nullable enable
namespace Game;

public partial class DelayActionProcessor
{
    /// <summary>
    /// The queue holds plain MyAction entries, so a call with an argument must first become one
    /// without. A rented holder keeps the action and the value, and its Entry is what gets queued;
    /// calls of all shapes can thus share one queue and keep their order.
    /// </summary>
    public void QueueAction<T1>(MyAction<T1> action, T1 t1)
    {
        // The pattern tests for null and names the holder in one step. Since holder is assigned
        // just when the test fails, the block must end in a return, or the lines after it would
        // not compile.
        if (Rent<PoolAllocatedAction<T1>>() is not { } holder)
        {
            // A lambda that captured the parameters themselves would have its closure created on
            // entry to the method, on the pooled path too. Copying them to a local of this block
            // confines that cost to the fallback.
            var call = (action, t1);
            // The values after the lambda serve the warning alone; the call uses those in the
            // tuple. As t1 has the type T1, even an array is passed on as one element and is not
            // spread over the params array.
            QueueOnce(() => call.action(call.t1), action, t1);
            return;
        }
        // The holder is filled before it is queued, so the queue does not contain an entry that
        // still lacks its action or value.
        holder.Init(action, t1);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// The holder type includes the argument types in their order, so calls with (int, string) and
    /// with (string, int) rent from two different pools.
    /// </summary>
    public void QueueAction<T1, T2>(MyAction<T1, T2> action, T1 t1, T2 t2)
    {
        if (Rent<PoolAllocatedAction<T1, T2>>() is not { } holder)
        {
            // The tuple elements take their names from the variables, which is why call.action and
            // call.t1 work below. Renaming a parameter means renaming these uses as well.
            var call = (action, t1, t2);
            // For two values QueueOnce builds the text "QueueAction {0}({1},{2})", where 0 is the
            // method and 1 and 2 are t1 and t2.
            QueueOnce(() => call.action(call.t1, call.t2), action, t1, t2);
            return;
        }
        holder.Init(action, t1, t2);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// With typed parameters the caller need not build an object array or box an int, as it must
    /// for QueueActionWithDelegation.
    /// </summary>
    public void QueueAction<T1, T2, T3>(MyAction<T1, T2, T3> action, T1 t1, T2 t2, T3 t3)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3>>() is not { } holder)
        {
            var call = (action, t1, t2, t3);
            // T1, T2 and T3 are separate type parameters, so swapping two values inside the lambda
            // does not compile. In the list after action a swap does compile, as those are plain
            // objects, and would put the values in the wrong places in the log.
            QueueOnce(() => call.action(call.t1, call.t2, call.t3), action, t1, t2, t3);
            return;
        }
        holder.Init(action, t1, t2, t3);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// No lock is taken here. A queue used by one thread needs none, and AsyncActionProcessor
    /// already holds its lock when it calls this.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4>(MyAction<T1, T2, T3, T4> action, T1 t1, T2 t2, T3 t3, T4 t4)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4), action, t1, t2, t3, t4);
            return;
        }
        holder.Init(action, t1, t2, t3, t4);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// Queuing the same action again does not replace the earlier entry. Each call rents for
    /// itself, so five calls queued before any is handled ask the pool five times and run five
    /// times.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5>(MyAction<T1, T2, T3, T4, T5> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5);
            // This path creates objects on each call: the closure, the lambda's delegate, the
            // params array, and a box for each value type among the values. That is what the
            // logged warning is about.
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5), action, t1, t2, t3, t4, t5);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6>(MyAction<T1, T2, T3, T4, T5, T6> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6>>() is not { } holder)
        {
            // The action and six values make seven elements, the most that a ValueTuple holds
            // without nesting.
            var call = (action, t1, t2, t3, t4, t5, t6);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6), action, t1, t2, t3, t4, t5, t6);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7>(MyAction<T1, T2, T3, T4, T5, T6, T7> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7>>() is not { } holder)
        {
            // With eight elements the tuple nests: the first seven are direct and t7 sits in an
            // inner tuple. The language hides this, so call.t7 is written like the others.
            var call = (action, t1, t2, t3, t4, t5, t6, t7);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7), action, t1, t2, t3, t4, t5, t6, t7);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// Both paths append to the same m_Actions, so falling back does not change the order. If the
    /// first and third calls get a holder and the second does not, they still run as first, second,
    /// third.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8), action, t1, t2, t3, t4, t5, t6, t7, t8);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9);
            // The warning has ten values to format here: the method at place 0 and t1 to t9 at
            // places 1 to 9.
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9), action, t1, t2, t3, t4, t5, t6, t7, t8, t9);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10)
    {
        // Renting comes before anything is queued, so if it throws, the queue is as it was and the
        // caller can tell that the call was not accepted.
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// Reset clears m_ActionPools along with the queue, so the next call of this shape has to get
    /// its pool anew and cannot count on holders from before.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12);
            // QueueOnce queues the lambda first and logs second, so the call stays queued even if
            // formatting or writing the warning throws.
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13>>() is not { } holder)
        {
            // Fourteen elements fill two levels of seven: the action with t1 to t6, then t7 to
            // t13.
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12, call.t13), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12, call.t13, call.t14), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// The caller may reuse its variables as soon as this returns, because the parameters are
    /// copies. Setting an int variable from 5 to 6 afterwards leaves the queued call with 5, but a
    /// change inside an object that was passed is seen when the call runs.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12, call.t13, call.t14, call.t15), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// This is the widest MyAction overload. Its steps are the same as with one value, so a change
    /// to the way calls are rented, filled or queued has to be made alike in all the arities.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16>(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15, T16 t16)
    {
        if (Rent<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16>>() is not { } holder)
        {
            // Seventeen elements nest twice, as 7, 7 and 3.
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12, call.t13, call.t14, call.t15, call.t16), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// Queue&lt;MyAction&gt; cannot hold a MyFunc, so a function needs a holder even when it has no
    /// arguments, unlike a MyAction without arguments, which is queued directly.
    /// </summary>
    public void QueueAction<TResult>(MyFunc<TResult> action)
    {
        if (Rent<PoolAllocatedFunc<TResult>>() is not { } holder)
        {
            // There are no values to group, so a plain local does instead of a tuple. It is still
            // needed, to keep the closure out of the pooled path.
            var call = action;
            // The lambda becomes a MyAction, so what call() returns is dropped. With no values
            // after action the params array is empty, and the text reads "QueueAction {0}()" with
            // nothing between the brackets.
            QueueOnce(() => call(), action);
            return;
        }
        holder.Init(action);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// The result type is part of the holder type although no result is handed back. A
    /// MyFunc&lt;int, bool&gt; and a MyFunc&lt;int, string&gt; therefore use two pools, which
    /// DebugPoolCount reports apart.
    /// </summary>
    public void QueueAction<T1, TResult>(MyFunc<T1, TResult> action, T1 t1)
    {
        if (Rent<PoolAllocatedFunc<T1, TResult>>() is not { } holder)
        {
            var call = (action, t1);
            QueueOnce(() => call.action(call.t1), action, t1);
            return;
        }
        holder.Init(action, t1);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, TResult>(MyFunc<T1, T2, TResult> action, T1 t1, T2 t2)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2);
            // A lambda whose body is a call may stand for a delegate that returns nothing,
            // whatever the call returns. A body that just computed a value, such as a sum, would
            // not be accepted here.
            QueueOnce(() => call.action(call.t1, call.t2), action, t1, t2);
            return;
        }
        holder.Init(action, t1, t2);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, TResult>(MyFunc<T1, T2, T3, TResult> action, T1 t1, T2 t2, T3 t3)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3);
            // TResult has no place in the warning, which names the method and shows the three
            // values.
            QueueOnce(() => call.action(call.t1, call.t2, call.t3), action, t1, t2, t3);
            return;
        }
        holder.Init(action, t1, t2, t3);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// HandleActions removes an entry before it makes the call. A function that throws is therefore
    /// logged once and not tried again.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, TResult>(MyFunc<T1, T2, T3, T4, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4), action, t1, t2, t3, t4);
            return;
        }
        holder.Init(action, t1, t2, t3, t4);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, TResult>(MyFunc<T1, T2, T3, T4, T5, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5), action, t1, t2, t3, t4, t5);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// Suppose two calls are queued and the first queues a third through this method.
    /// HandleActions(3) then makes all three in one go, while HandleActions(2) leaves the third for
    /// the next time.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6), action, t1, t2, t3, t4, t5, t6);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7), action, t1, t2, t3, t4, t5, t6, t7);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, TResult>>() is not { } holder)
        {
            // The delegate counts as one element whatever it returns, so this tuple has nine
            // elements, just as for a MyAction with eight values.
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8), action, t1, t2, t3, t4, t5, t6, t7, t8);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9);
            // The closure keeps the tuple, and with it any objects among the values, alive until
            // the entry has been run or Reset has dropped it.
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9), action, t1, t2, t3, t4, t5, t6, t7, t8, t9);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11);
            // If TResult is a Task, this lambda starts it and lets it go. HandleActions does not
            // wait for it, and a failure after the first await does not reach its catch block.
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12, call.t13), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13);
            return;
        }
        // Init gets the values in the order of the holder's type arguments, T1 to T13. TResult
        // stands last among those and has no value to go with it.
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13);
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12, call.t13, call.t14), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14);
        // Entry is what DequeueAction later hands out, so whoever takes the call sees a plain
        // MyAction and cannot tell a function from an action.
        m_Actions.Enqueue(holder.Entry);
    }

    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15);
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12, call.t13, call.t14, call.t15), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15);
        m_Actions.Enqueue(holder.Entry);
    }

    /// <summary>
    /// Sixteen values and a result make 17 type arguments, the most in this class. The
    /// AsyncActionProcessor overload with the same delegate type calls this one under its lock, so
    /// the two signatures have to change together.
    /// </summary>
    public void QueueAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, TResult>(MyFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, TResult> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15, T16 t16)
    {
        if (Rent<PoolAllocatedFunc<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16, TResult>>() is not { } holder)
        {
            var call = (action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16);
            // QueueOnce writes places 1 to 16 for the values, and with the method at place 0 it
            // passes 17 values to the log.
            QueueOnce(() => call.action(call.t1, call.t2, call.t3, call.t4, call.t5, call.t6, call.t7, call.t8, call.t9, call.t10, call.t11, call.t12, call.t13, call.t14, call.t15, call.t16), action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16);
            return;
        }
        holder.Init(action, t1, t2, t3, t4, t5, t6, t7, t8, t9, t10, t11, t12, t13, t14, t15, t16);
        m_Actions.Enqueue(holder.Entry);
    }
}
