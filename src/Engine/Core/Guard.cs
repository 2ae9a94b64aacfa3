namespace Engine;

/// <summary>Keeps the frame going when a hook, task, click or callback throws: the fault is logged where it happened.</summary>
public static class Guard
{
    public static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception fault)
        {
            EngineLog.Exception(fault);
        }
    }

    public static void Run<T>(Action<T> action, T argument)
    {
        try
        {
            action(argument);
        }
        catch (Exception fault)
        {
            EngineLog.Exception(fault);
        }
    }

    public static void Run<T, U>(Action<T, U> action, T first, U second)
    {
        try
        {
            action(first, second);
        }
        catch (Exception fault)
        {
            EngineLog.Exception(fault);
        }
    }
}
