namespace Game;

/// <summary>Small helpers, most of them for scripts.</summary>
public static class Tools
{
    public static string? ParseText(string? str) => StringHelper.ParseText(str);

    /// <summary>The shortest run of blanks that is at least that wide in the label's font. Empties the label.</summary>
    public static string GetSpaceStrByWidth(Label label, float ff)
    {
        label.Text = "";
        // Blanks at the end of a line have no width of their own, so they are measured between two marks.
        var marks = label.Measure("||").x;
        var blanks = "";
        for (var width = 0f; width < ff;)
        {
            var wider = label.Measure($"|{blanks} |").x - marks;
            if (wider <= width)
                break;
            (blanks, width) = (blanks + " ", wider);
        }
        return blanks;
    }

    public static void SetTimeScale(float ff) => GameSpeed.instance.Chosen = ff;

    public static float GetTimeScale() => Clock.Scale;

    public static uint EnumToUint(object obj) => unchecked((uint)Convert.ToInt64(obj));

    public static int EnumToint(object obj) => unchecked((int)Convert.ToInt64(obj));

    /// <summary>The decimal digits, first to last; those of a negative number are negative.</summary>
    public static List<int> NumToMutiBit(int num)
    {
        var digits = new List<int>();
        do
        {
            digits.Insert(0, num % 10);
            num /= 10;
        }
        while (num != 0);
        return digits;
    }

    /// <summary>The text without its first characters.</summary>
    public static string SubFrontStringByBytes(string str, int frontLength) =>
        frontLength < str.Length ? str[frontLength..] : "";

    public static List<BattleCharacter> SortedList_uint_BattleCharacter_ValueToList(
        SortedList<uint, BattleCharacter> objsort) => [.. objsort.Values];

    public static QVList SortedList_uint_BuffItem_ValueToList(SortedList<uint, BuffItem> objsort)
    {
        var list = new QVList("");
        foreach (var item in objsort.Values)
            list.Add(item);
        return list;
    }

    public static ResourceMaterial ResourceBaseToResourceMaterial(QVResourceBase res) => (ResourceMaterial)res;

    public static string ReadIntToString(ByteBuffer data) => data.readInt().ToString();

    /// <summary>Always zero; old scripts call it.</summary>
    public static Vector3 OutScreenOffPos(float pos_x, float pos_y, float pos_z) => Vector3.Zero;

    /// <summary>Always zero; old scripts call it.</summary>
    public static Vector3 OutScreenOff3DPos(QVGameObject obj) => Vector3.Zero;
}
