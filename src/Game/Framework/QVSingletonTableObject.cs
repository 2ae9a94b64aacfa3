namespace Game;

/// <summary>The one instance of a class that something else creates and sets.</summary>
public class QVSingletonTableObject<T> where T : class
{
    public static T? instance { get; set; }
}
