using System.Text;

namespace Game;

/// <summary>The flat text form in which battle records are dumped: every value followed by a bar.</summary>
internal static class BattleText
{
    public static string Save(params ReadOnlySpan<object?> values)
    {
        var text = new StringBuilder();
        foreach (var value in values)
            text.Append(value).Append('|');
        return text.ToString();
    }
}
