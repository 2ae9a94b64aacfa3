namespace Game;

/// <summary>Base of the kinds of links. One handler serves all links of its kind, one after the other.</summary>
public class HyperLinkBase
{
    public virtual void HandleClickLink()
    {
    }

    public virtual void ParseLinkInfo(string linkData)
    {
    }

    /// <summary>Takes the first group between two marks out of the text and gives what stood in it.</summary>
    public static bool GetClampStr(ref string text, out string value, string opening, string closing, int start = 0)
    {
        value = "";
        var first = text.IndexOf(opening, start, StringComparison.Ordinal);
        if (first < 0)
            return false;
        var inner = first + opening.Length;
        var last = text.IndexOf(closing, inner, StringComparison.Ordinal);
        if (last < 0)
            return false;
        value = text[inner..last];
        text = text.Remove(first, last + closing.Length - first);
        return true;
    }

    /// <summary>The numbers of a group; the first that can't be read ends them.</summary>
    protected static void ReadNumbers(string linkData, params ReadOnlySpan<Func<string, bool>> fields)
    {
        if (!GetClampStr(ref linkData, out var group, "D(", ")"))
            return;
        var values = group.Split(',', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < fields.Length && i < values.Length && fields[i](values[i]); i++)
        {
        }
    }
}
