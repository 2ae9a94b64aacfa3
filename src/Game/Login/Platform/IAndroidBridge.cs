namespace Game;

/// <summary>The way into the Android runtime. A desktop has none.</summary>
public interface IAndroidBridge
{
    /// <summary>Calls a static method that gives an object.</summary>
    IAndroidObject CallStatic(string className, string method, params object[] arguments);
}
