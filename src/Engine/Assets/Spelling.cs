/*
 * Compares a name with each candidate, ignoring case, by the number of letters to insert, drop or
 * replace, and keeps the closest one within a limit that grows with the name.
 */
namespace Engine;

/// <summary>Finds the name that was probably meant, for error messages.</summary>
public static class Spelling
{
    /// <summary>The candidate closest to a misspelt name; null when nothing comes near it.</summary>
    public static string? Nearest(string name, IEnumerable<string> candidates)
    {
        string? best = null;
        // One above the largest distance accepted: 2 for a name of 4 letters, 5 for one of 10.
        // Among equals the first candidate wins.
        var bestDistance = Math.Max(2, name.Length / 2) + 1;
        foreach (var candidate in candidates)
        {
            var distance = Distance(name.ToLowerInvariant(), candidate.ToLowerInvariant());
            if (distance >= bestDistance)
                continue;
            best = candidate;
            bestDistance = distance;
        }

        return best;
    }

    private static int Distance(string a, string b)
    {
        var previous = new int[b.Length + 1];
        var current = new int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++)
            previous[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            current[0] = i;
            for (var j = 1; j <= b.Length; j++)
                current[j] = Math.Min(
                    Math.Min(current[j - 1], previous[j]) + 1,
                    previous[j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1));
            (previous, current) = (current, previous);
        }

        // The rows were swapped after the last letter, so the finished one is here.
        return previous[b.Length];
    }
}
