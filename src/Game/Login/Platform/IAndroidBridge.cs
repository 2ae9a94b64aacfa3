namespace Game;

/// <summary>The way into the platform layer, which is made for Android: its classes by name, and the activity that runs the client.</summary>
public interface IAndroidBridge
{
    IAndroidObject CurrentActivity { get; }

    /// <summary>The static methods of a class; null where this platform lacks it.</summary>
    IAndroidObject? FindClass(string name);
}
