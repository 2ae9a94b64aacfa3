using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Game;

/// <summary>Carries one queued call of any shape with its arguments in an array.</summary>
public sealed class PoolAllocatedAction : PooledCall<PoolAllocatedAction>
{
    private Delegate? m_Action;
    private object?[]? m_Args;

    public void Init(Delegate action, object?[] args)
    {
        m_Action = action;
        m_Args = args;
    }

    protected override void Call() => Invoke(m_Action!, m_Args!);

    protected override void Clear()
    {
        m_Action = null;
        m_Args = null;
    }

    /// <summary>Calls dynamically, but lets the callable's own failure through.</summary>
    internal static void Invoke(Delegate action, object?[] args)
    {
        try
        {
            action.DynamicInvoke(args);
        }
        catch (TargetInvocationException failure) when (failure.InnerException != null)
        {
            ExceptionDispatchInfo.Throw(failure.InnerException);
        }
    }
}
