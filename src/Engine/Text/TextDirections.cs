namespace Engine;

/// <summary>
/// Decides which stretches of a text run from right to left. Even levels read to the right, odd ones to the left.
/// Letters that arrive in their final joined form are taken as standing in order already.
/// </summary>
public static class TextDirections
{
    private enum Kind
    {
        Neutral,
        Left,
        Right,
        Number,
    }

    /// <summary>The order from left to right in which the runs of one line stand, and whether the line begins at the right.</summary>
    public static int[] Order(IReadOnlyList<string> runs, out bool fromRight)
    {
        var text = string.Concat(runs);
        var levels = new byte[text.Length];
        var line = (byte)Resolve(text, 0, text.Length, levels);
        fromRight = line == 1;
        var (order, place) = (new int[runs.Count], 0);
        var deep = new byte[runs.Count];
        for (var i = 0; i < order.Length; i++)
        {
            (order[i], deep[i]) = (i, runs[i].Length > 0 ? levels.AsSpan(place, runs[i].Length).ToArray().Min() : line);
            place += runs[i].Length;
        }
        // From the deepest level up, every stretch that lies at least that deep is turned round.
        for (var level = 2; level > 0; level--)
        {
            for (var i = 0; i < order.Length; i++)
            {
                var end = i;
                while (end < order.Length && deep[order[end]] >= level)
                    end++;
                Array.Reverse(order, i, end - i);
                i = Math.Max(i, end);
            }
        }
        return order;
    }

    /// <summary>Fills a level for each character of one line of text and gives the level of the line itself.</summary>
    internal static int Resolve(string text, int start, int end, byte[] levels)
    {
        var first = Kind.Neutral;
        var anyRight = false;
        for (var i = start; i < end; i++)
        {
            var kind = KindOf(text[i]);
            anyRight |= kind == Kind.Right;
            if (first == Kind.Neutral && kind is Kind.Left or Kind.Right)
                first = kind;
        }
        Array.Clear(levels, start, end - start);
        if (!anyRight)
            return 0;

        var line = first == Kind.Right ? 1 : 0;
        var strong = first;
        for (var i = start; i < end; i++)
        {
            var kind = KindOf(text[i]);
            if (kind is Kind.Left or Kind.Right)
                strong = kind;
            levels[i] = (byte)(kind switch
            {
                Kind.Right => 1,
                Kind.Left => line == 1 ? 2 : 0,
                Kind.Number => line == 1 || strong == Kind.Right ? 2 : 0,
                _ => Between(i),
            });
        }
        return line;

        // Blanks and signs between two stretches of one direction belong to them, else to the line.
        int Between(int at)
        {
            var after = Kind.Neutral;
            for (var i = at + 1; i < end && after == Kind.Neutral; i++)
                after = KindOf(text[i]);
            if (after == Kind.Number)
                after = strong;
            if (after != strong || after == Kind.Neutral)
                return line;
            return after == Kind.Right ? 1 : line == 1 ? 2 : 0;
        }
    }

    private static Kind KindOf(char c) => c switch
    {
        >= '\u0660' and <= '\u0669' => Kind.Number,
        >= '\u0590' and <= '\u08FF' => Kind.Right,
        >= '0' and <= '9' => Kind.Number,
        _ => char.IsLetter(c) || char.IsSurrogate(c) ? Kind.Left : Kind.Neutral,
    };
}
