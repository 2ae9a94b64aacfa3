// Written by tools/Actions; change that and run it.
#nullable enable
namespace Game;

/// <summary>Carries one queued call of 1 argument.</summary>
public sealed class PoolAllocatedAction<T1> : PooledCall<PoolAllocatedAction<T1>>
{
    /// <summary>
    /// Holds null until Init runs and again after Clear, which is why the field is nullable
    /// although Init asks for a non-null action. Every distinct set of type arguments makes its own
    /// closed class with its own closed PooledCall base, so an instance built for int cannot stand
    /// in for one built for string.
    /// </summary>
    private MyAction<T1>? m_Action;
    /// <summary>
    /// T1 has no constraint, so the question mark only affects null analysis. With T1 as int the
    /// field is a plain int, not a nullable one, and its empty value is 0 rather than null.
    /// </summary>
    private T1? m_T1;

    /// <summary>
    /// Loads the instance for one call and invokes nothing itself. It has to run before Call, and
    /// again after a Clear before the next Call. A second Init without a Call between them
    /// overwrites the first action and argument, since there is room for only one call.
    /// </summary>
    public void Init(MyAction<T1> action, T1 t1)
    {
        m_Action = action;
        m_T1 = t1;
    }

    /// <summary>
    /// The exclamation marks only silence nullable warnings and check nothing at run time. For
    /// m_Action they rely on Init having run, because invoking a null delegate throws
    /// NullReferenceException. For m_T1 a null can be a legitimate value, when T1 is itself a
    /// nullable type, and it is passed on unchanged.
    /// </summary>
    protected override void Call() => m_Action!(m_T1!);

    /// <summary>
    /// Puts the instance back in its unloaded state. Call leaves the fields as they were, so the
    /// reset is a separate step that belongs after the invocation; run earlier, it would leave Call
    /// with no delegate to invoke.
    /// </summary>
    protected override void Clear()
    {
        // Dropping the delegate also drops its target object and any variables a lambda captured,
        // so an idle instance does not keep them reachable.
        m_Action = null;
        // The default literal suits both kinds of type: null for a reference type, all fields
        // zeroed for a struct. As a trace with T1 as int, Init(action, 5) stores 5, Call runs
        // action(5), and this line sets the field back to 0.
        m_T1 = default;
    }
}

/// <summary>Carries one queued call of 2 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2> : PooledCall<PoolAllocatedAction<T1, T2>>
{
    private MyAction<T1, T2>? m_Action;
    private T1? m_T1;
    private T2? m_T2;

    /// <summary>
    /// Each argument goes to the field with the same number, and Call reads them back in that
    /// order. When T1 and T2 are the same type the compiler cannot notice a swap, so the numbering
    /// is the only guard.
    /// </summary>
    public void Init(MyAction<T1, T2> action, T1 t1, T2 t2)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
    }

    /// <summary>
    /// After Init(action, 3, 7) this runs action(3, 7). The values are those stored at Init time,
    /// so reassigning the caller's own variables afterwards does not change what the action
    /// receives.
    /// </summary>
    protected override void Call() => m_Action!(m_T1!, m_T2!);

    /// <summary>
    /// Resets the delegate and both arguments together, so nothing from one use can be mistaken for
    /// part of the next.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
    }
}

/// <summary>Carries one queued call of 3 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3> : PooledCall<PoolAllocatedAction<T1, T2, T3>>
{
    private MyAction<T1, T2, T3>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;

    /// <summary>
    /// A struct argument is copied into its field, while a reference argument stores only the
    /// reference. If the caller changes a passed list between Init and Call, the action sees the
    /// changed list.
    /// </summary>
    public void Init(MyAction<T1, T2, T3> action, T1 t1, T2 t2, T3 t3)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
    }

    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!);

    /// <summary>
    /// The order of these resets does not matter, as none reads another field. What matters is that
    /// each field written by Init appears here; a forgotten one would still compile but keep its
    /// last object reachable.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
    }
}

/// <summary>Carries one queued call of 4 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4>>
{
    private MyAction<T1, T2, T3, T4>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;

    /// <summary>
    /// A null action is not rejected here. It would be stored and show up only when Call invokes
    /// it, away from the code that supplied it.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4> action, T1 t1, T2 t2, T3 t3, T4 t4)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
    }

    /// <summary>
    /// An exception thrown by the action passes straight out of this method, since nothing here
    /// catches it. The fields stay loaded in that case, just as they do after a normal return.
    /// </summary>
    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!);

    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
    }
}

/// <summary>Carries one queued call of 5 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5>>
{
    private MyAction<T1, T2, T3, T4, T5>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;

    /// <summary>
    /// The parameter types come from the class, not from the method, so the caller fixes all five
    /// when choosing the closed class and the action must match them in order.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
    }

    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!);

    /// <summary>
    /// A struct argument that contains references is covered too, because default nulls the
    /// references inside it.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
    }
}

/// <summary>Carries one queued call of 6 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6>>
{
    /// <summary>
    /// The delegate's type arguments repeat those of the class in the same order, which lets the
    /// compiler check that each field fits the parameter it is passed to.
    /// </summary>
    private MyAction<T1, T2, T3, T4, T5, T6>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;

    public void Init(MyAction<T1, T2, T3, T4, T5, T6> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
    }

    /// <summary>
    /// Whatever the delegate points to runs synchronously inside this method. With a multicast
    /// delegate the targets run one after another, all with these same six stored values.
    /// </summary>
    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!);

    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
    }
}

/// <summary>Carries one queued call of 7 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7>>
{
    /// <summary>
    /// Delegate and arguments sit in typed fields rather than an object array, so value types such
    /// as int are stored without boxing.
    /// </summary>
    private MyAction<T1, T2, T3, T4, T5, T6, T7>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;

    /// <summary>
    /// Every field is assigned on each Init, so a reused instance carries no argument over from an
    /// earlier use even where the new value is null or zero.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
    }

    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!);

    /// <summary>
    /// After this the argument fields hold valid default values, but m_Action is null, so the
    /// instance cannot be called until Init loads it again.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
    }
}

/// <summary>Carries one queued call of 8 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;

    /// <summary>
    /// Storing the arguments here takes the place of a lambda capturing them, so the caller can
    /// pass a method and its eight values without creating a closure for them.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
    }

    /// <summary>
    /// Reads the fields without changing them, so invoking it twice before Clear would run the
    /// action twice with the same eight values.
    /// </summary>
    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!);

    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
    }
}

/// <summary>Carries one queued call of 9 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;
    private T9? m_T9;

    /// <summary>
    /// Public, unlike Call and Clear, which are protected: outside code loads the instance, while
    /// running and resetting it go through the PooledCall base.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
        m_T9 = t9;
    }

    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!, m_T9!);

    /// <summary>
    /// Ten fields are reset, the delegate plus nine arguments, matching the ten assignments in
    /// Init.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
        m_T9 = default;
    }
}

/// <summary>Carries one queued call of 10 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;
    private T9? m_T9;
    private T10? m_T10;

    /// <summary>
    /// Adding or removing an argument touches the type parameters, the field, this signature and
    /// assignment, the invocation in Call and the reset in Clear; these have to stay in step.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
        m_T9 = t9;
        m_T10 = t10;
    }

    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!, m_T9!, m_T10!);

    /// <summary>
    /// Only the references held here are let go. The argument objects themselves are not disposed
    /// or altered, so their cleanup stays with whoever owns them.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
        m_T9 = default;
        m_T10 = default;
    }
}

/// <summary>Carries one queued call of 11 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;
    private T9? m_T9;
    private T10? m_T10;
    private T11? m_T11;

    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
        m_T9 = t9;
        m_T10 = t10;
        m_T11 = t11;
    }

    /// <summary>
    /// The stored values are passed in field order 1 to 11, which is numeric and not alphabetical:
    /// m_T10 and m_T11 follow m_T9.
    /// </summary>
    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!, m_T9!, m_T10!, m_T11!);

    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
        m_T9 = default;
        m_T10 = default;
        m_T11 = default;
    }
}

/// <summary>Carries one queued call of 12 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;
    private T9? m_T9;
    private T10? m_T10;
    private T11? m_T11;
    private T12? m_T12;

    /// <summary>
    /// A large struct argument is copied into its field here and copied again when Call passes it
    /// on, so changes the action makes to its own by-value parameter do not reach the field.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
        m_T9 = t9;
        m_T10 = t10;
        m_T11 = t11;
        m_T12 = t12;
    }

    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!, m_T9!, m_T10!, m_T11!, m_T12!);

    /// <summary>
    /// For a nullable value type such as int? the default is null, whereas for plain int it is 0,
    /// so a cleared argument cannot be told apart from a real one by its value.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
        m_T9 = default;
        m_T10 = default;
        m_T11 = default;
        m_T12 = default;
    }
}

/// <summary>Carries one queued call of 13 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;
    private T9? m_T9;
    private T10? m_T10;
    private T11? m_T11;
    private T12? m_T12;
    private T13? m_T13;

    /// <summary>
    /// The assignments are independent of each other, but all must be finished before Call runs, or
    /// the action would receive a mix of new and default values.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
        m_T9 = t9;
        m_T10 = t10;
        m_T11 = t11;
        m_T12 = t12;
        m_T13 = t13;
    }

    /// <summary>
    /// The action returns nothing to this method, so any result has to travel through an object
    /// passed as an argument or held by the delegate's target.
    /// </summary>
    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!, m_T9!, m_T10!, m_T11!, m_T12!, m_T13!);

    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
        m_T9 = default;
        m_T10 = default;
        m_T11 = default;
        m_T12 = default;
        m_T13 = default;
    }
}

/// <summary>Carries one queued call of 14 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;
    private T9? m_T9;
    private T10? m_T10;
    private T11? m_T11;
    private T12? m_T12;
    private T13? m_T13;
    private T14? m_T14;

    /// <summary>
    /// The caller's delegate is stored as given, so an instance method keeps its target object
    /// reachable from here until Clear runs or another Init replaces it.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
        m_T9 = t9;
        m_T10 = t10;
        m_T11 = t11;
        m_T12 = t12;
        m_T13 = t13;
        m_T14 = t14;
    }

    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!, m_T9!, m_T10!, m_T11!, m_T12!, m_T13!, m_T14!);

    /// <summary>
    /// Running it on an instance that is already empty changes nothing, as every field is simply
    /// set to its default again.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
        m_T9 = default;
        m_T10 = default;
        m_T11 = default;
        m_T12 = default;
        m_T13 = default;
        m_T14 = default;
    }
}

/// <summary>Carries one queued call of 15 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;
    private T9? m_T9;
    private T10? m_T10;
    private T11? m_T11;
    private T12? m_T12;
    private T13? m_T13;
    private T14? m_T14;
    private T15? m_T15;

    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
        m_T9 = t9;
        m_T10 = t10;
        m_T11 = t11;
        m_T12 = t12;
        m_T13 = t13;
        m_T14 = t14;
        m_T15 = t15;
    }

    /// <summary>
    /// Null is tolerated for the arguments as far as this method goes; whether one is acceptable is
    /// decided by the action that receives it.
    /// </summary>
    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!, m_T9!, m_T10!, m_T11!, m_T12!, m_T13!, m_T14!, m_T15!);

    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
        m_T9 = default;
        m_T10 = default;
        m_T11 = default;
        m_T12 = default;
        m_T13 = default;
        m_T14 = default;
        m_T15 = default;
    }
}

/// <summary>Carries one queued call of 16 arguments.</summary>
public sealed class PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16> : PooledCall<PoolAllocatedAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16>>
{
    private MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16>? m_Action;
    private T1? m_T1;
    private T2? m_T2;
    private T3? m_T3;
    private T4? m_T4;
    private T5? m_T5;
    private T6? m_T6;
    private T7? m_T7;
    private T8? m_T8;
    private T9? m_T9;
    private T10? m_T10;
    private T11? m_T11;
    private T12? m_T12;
    private T13? m_T13;
    private T14? m_T14;
    private T15? m_T15;
    private T16? m_T16;

    /// <summary>
    /// Sixteen arguments are the most these classes carry. A call needing more values can group
    /// some in one object or struct and pass that as a single argument.
    /// </summary>
    public void Init(MyAction<T1, T2, T3, T4, T5, T6, T7, T8, T9, T10, T11, T12, T13, T14, T15, T16> action, T1 t1, T2 t2, T3 t3, T4 t4, T5 t5, T6 t6, T7 t7, T8 t8, T9 t9, T10 t10, T11 t11, T12 t12, T13 t13, T14 t14, T15 t15, T16 t16)
    {
        m_Action = action;
        m_T1 = t1;
        m_T2 = t2;
        m_T3 = t3;
        m_T4 = t4;
        m_T5 = t5;
        m_T6 = t6;
        m_T7 = t7;
        m_T8 = t8;
        m_T9 = t9;
        m_T10 = t10;
        m_T11 = t11;
        m_T12 = t12;
        m_T13 = t13;
        m_T14 = t14;
        m_T15 = t15;
        m_T16 = t16;
    }

    protected override void Call() => m_Action!(m_T1!, m_T2!, m_T3!, m_T4!, m_T5!, m_T6!, m_T7!, m_T8!, m_T9!, m_T10!, m_T11!, m_T12!, m_T13!, m_T14!, m_T15!, m_T16!);

    /// <summary>
    /// Covers all seventeen fields, the delegate and sixteen arguments, so that after a reset no
    /// object passed to Init is still referenced from this class's own fields.
    /// </summary>
    protected override void Clear()
    {
        m_Action = null;
        m_T1 = default;
        m_T2 = default;
        m_T3 = default;
        m_T4 = default;
        m_T5 = default;
        m_T6 = default;
        m_T7 = default;
        m_T8 = default;
        m_T9 = default;
        m_T10 = default;
        m_T11 = default;
        m_T12 = default;
        m_T13 = default;
        m_T14 = default;
        m_T15 = default;
        m_T16 = default;
    }
}
