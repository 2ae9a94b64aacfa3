/// <summary>Measures what work allocates once it is steady.</summary>
internal static class Allocations
{
    public const int Rounds = 5;

    /// <summary>
    /// The fewest bytes that one of five rounds allocated on this thread: the runtime now and then takes a few for its own
    /// compiling, but what the work itself allocates shows in every round.
    /// </summary>
    public static long Of(Action work)
    {
        var fewest = long.MaxValue;
        for (var round = 0; round < Rounds; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            work();
            fewest = Math.Min(fewest, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return fewest;
    }
}
