namespace Game;

/// <summary>What script signals of every shape share: the names of the script functions that listen.</summary>
public abstract class LuaSignalBase
{
    /// <summary>The listening functions in the order they were added.</summary>
    public List<string?> mLuaSignal { get; } = [];

    /// <summary>One more function, called after the others at every dispatch.</summary>
    public string? mOnceCallBack { get; private set; }

    public void AddListener(string? name)
    {
        if (string.IsNullOrEmpty(name))
            Log.Write(LogLevel.ERROR, "addlistener callback null", null);
        if (!mLuaSignal.Contains(name))
            mLuaSignal.Add(name);
    }

    public void RemoveListener(string? name) => mLuaSignal.Remove(name);

    public void AddOnce(string? name)
    {
        mOnceCallBack = name;
        AttachOnce();
    }

    private protected abstract void AttachOnce();

    private protected void CallListed(params object?[] arguments)
    {
        foreach (var name in mLuaSignal.ToArray())
            LuaHook.CallNamed(name, arguments);
    }

    private protected void CallOnce(params object?[] arguments) => LuaHook.CallNamed(mOnceCallBack, arguments);
}
