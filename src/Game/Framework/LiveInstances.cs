namespace Game;

/// <summary>The one instance of each class that was made so far, so that a test can begin without them. Main thread only.</summary>
internal static class LiveInstances
{
    private static readonly List<Action> forgets = [];

    /// <param name="forget">Makes the class build a new instance when it is next asked for one.</param>
    public static void Add(Action forget) => forgets.Add(forget);

    public static void ForgetAll()
    {
        foreach (var forget in forgets)
            forget();
        forgets.Clear();
    }
}
