/*
 * Turns template text into a tree of TemplateObject values. The constructor cuts the text into
 * trimmed lines that know their indent and place, and Parse then reads them by recursive descent.
 * The reading methods share one cursor: Block hands out a line, the reader of that line takes the
 * deeper ones through a Block of its own, and the outer Block goes on with what is left. Faults
 * are collected and thrown together at the end, so reading continues after a bad line.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Reads the text of templates. Deeper lines belong to the line above them:
/// <code>
/// Login
///   position: 0 20
///   [LoginView]
///     confirm: Confirm
///   Confirm
///     [Sprite] atlas: Art/UI/common, spriteName: button
/// </code>
/// "name: value" is a field, "[Class]" a component, "- value" an item of a list, "# ..." a remark;
/// every other line names an object. Quotes keep a name or text that would read as something else.
/// </summary>
public sealed partial class TemplateParser
{
    private readonly record struct Line(TemplatePlace Place, int Indent, string Text);

    private readonly List<Line> lines = [];
    private readonly List<string> errors = [];
    /// <summary>
    /// Index of the next unread line. Only Block moves it, and only forwards.
    /// </summary>
    private int at;

    private TemplateParser(string file, string text)
    {
        var number = 0;
        foreach (var raw in text.ReplaceLineEndings("\n").Split('\n'))
        {
            number++;
            var content = raw.Trim();
            // A remark needs a space after its "#" or nothing at all, so a line such as "#title"
            // still counts as content.
            if (content.Length == 0 || content.StartsWith("# ") || content == "#")
                continue;
            var indent = raw.Length - raw.TrimStart().Length;
            var place = new TemplatePlace(file, number);
            // The indent counts characters, so a tab would weigh no more than a single space.
            if (raw.AsSpan(0, indent).Contains('\t'))
                errors.Add($"{place}: the line begins with a tab; indent with spaces");
            lines.Add(new Line(place, indent, content));
        }
    }

    /// <summary>The objects at the top of the file. Throws a <see cref="TemplateException"/> that lists all faults.</summary>
    public static List<TemplateObject> Parse(string file, string text)
    {
        var parser = new TemplateParser(file, text);
        // A nameless object gathers the top level. Passing -1 as the line above lets lines with
        // indent 0 count as deeper.
        var top = new TemplateObject("", new TemplatePlace(file, 0));
        parser.ReadObjectBody(top, -1);
        if (top.Fields.Count > 0 || top.Components.Count > 0)
        {
            var place = top.Fields.Count > 0 ? top.Fields[0].Value.Place : top.Components[0].Place;
            parser.errors.Add($"{place}: this must stand below the object it belongs to");
        }
        if (parser.errors.Count > 0)
            throw new TemplateException(parser.errors);
        return top.Children;
    }

    private void ReadObjectBody(TemplateObject owner, int above)
    {
        foreach (var line in Block(above))
        {
            if (ComponentLine().Match(line.Text) is { Success: true } component)
            {
                var fields = new List<TemplateField>();
                // Fields behind the bracket and fields on the deeper lines end up in the same
                // list, in that order.
                ReadInlineFields(component.Groups[2].Value.Trim(), line.Place, fields);
                ReadFields(fields, line.Indent);
                owner.Components.Add(new(component.Groups[1].Value, line.Place) { Fields = fields });
            }
            else if (FieldStart().Match(line.Text) is { Success: true })
            {
                owner.Fields.Add(ReadField(line));
            }
            else
            {
                // A quoted line comes here even if it holds brackets or a colon, because both
                // patterns are anchored to the first character.
                var child = new TemplateObject(Unquote(line.Text, line.Place), line.Place);
                ReadObjectBody(child, line.Indent);
                owner.Children.Add(child);
            }
        }
    }

    private void ReadFields(List<TemplateField> fields, int above)
    {
        foreach (var line in Block(above))
        {
            if (FieldStart().IsMatch(line.Text))
                fields.Add(ReadField(line));
            else
                errors.Add($"{line.Place}: expected \"name: value\", found \"{line.Text}\"");
        }
    }

    private TemplateField ReadField(Line line)
    {
        var start = FieldStart().Match(line.Text);
        var value = new TemplateValue(line.Place, line.Text[start.Length..].Trim());
        // Only an empty value takes in deeper lines. Below a value with text they stay unread, and
        // the caller's Block reports their indentation. Quotes are left on the text, because only
        // the type of the member tells whether it is a string.
        if (value.Text.Length == 0)
            ReadNested(value, line.Indent);
        return new TemplateField(start.Groups[1].Value, value);
    }

    private void ReadNested(TemplateValue value, int above)
    {
        foreach (var line in Block(above))
        {
            if (line.Text == "-" || line.Text.StartsWith("- "))
            {
                var text = line.Text[1..].Trim();
                // "- time: 0, value: 1" becomes an item without text that has two fields; deeper
                // lines can add more to the same item.
                var isRecord = FieldStart().IsMatch(text);
                var item = new TemplateValue(line.Place, isRecord ? "" : text);
                if (isRecord)
                    ReadInlineFields(text, line.Place, item.Fields);
                ReadNested(item, line.Indent);
                value.Items.Add(item);
            }
            else if (FieldStart().IsMatch(line.Text))
            {
                value.Fields.Add(ReadField(line));
            }
            else
            {
                errors.Add($"{line.Place}: expected \"- item\" or \"name: value\", found \"{line.Text}\"");
            }
        }
    }

    /// <summary>"a: 1, b: 2, 3" holds a = "1" and b = "2, 3": a field starts only where a name and a colon follow a comma.</summary>
    private void ReadInlineFields(string text, TemplatePlace place, List<TemplateField> fields)
    {
        while (text.Length > 0)
        {
            var start = FieldStart().Match(text);
            if (!start.Success)
            {
                errors.Add($"{place}: expected \"name: value\", found \"{text}\"");
                return;
            }
            // In "a: 1, b: 2, 3" the scan starts behind "a:" and stops at the comma at index 4,
            // since "b:" follows. The second round passes the comma before "3" and runs to the
            // end.
            var end = start.Length;
            for (var quoted = false; end < text.Length; end++)
            {
                // Skips the escaped character, so that \" does not end the quotes.
                if (text[end] == '\\' && quoted)
                    end++;
                else if (text[end] == '"')
                    quoted = !quoted;
                else if (text[end] == ',' && !quoted && FieldStart().IsMatch(text[(end + 1)..].TrimStart()))
                    break;
            }
            // A backslash as the last character inside open quotes moves the index one past the
            // end.
            end = Math.Min(end, text.Length);
            fields.Add(new(start.Groups[1].Value, new(place, text[start.Length..end].Trim())));
            text = end < text.Length ? text[(end + 1)..].Trim() : "";
        }
    }

    /// <summary>The lines directly below a line; what the caller reads of deeper ones is passed over.</summary>
    private IEnumerable<Line> Block(int above)
    {
        // The first line sets the indent that its siblings must share. Below a line with indent 0,
        // the indents 4 and then 2 belong to one block, and the second is reported but still read.
        var indent = at < lines.Count ? lines[at].Indent : 0;
        while (at < lines.Count && lines[at].Indent > above)
        {
            var line = lines[at++];
            if (line.Indent != indent)
                errors.Add($"{line.Place}: the indentation fits no line above");
            // A line that is too deep is handed out as a sibling, which avoids follow-up errors.
            // In a block with indent 2, a stray line at 6 followed by one at 4 is reported once,
            // as the line at 4 is then read as belonging to the stray one.
            yield return line with { Indent = Math.Min(line.Indent, indent) };
        }
    }

    private string Unquote(string text, TemplatePlace place)
    {
        if (TryUnquote(text, out var result))
            return result;
        errors.Add($"{place}: the quotes of {text} don't match");
        return text;
    }

    /// <summary>Takes the quotes off a text that has them; false when they don't match.</summary>
    internal static bool TryUnquote(string text, out string result)
    {
        result = text;
        if (!text.StartsWith('"'))
            return true;
        var content = new StringBuilder();
        for (var i = 1; i < text.Length; i++)
        {
            if (text[i] == '"')
            {
                result = content.ToString();
                // Anything behind the closing quote is a fault: "a" b yields a, but returns false.
                return i == text.Length - 1;
            }
            // \n and \t become a line break and a tab; any other escaped character stands for
            // itself, so \" gives a quote. Without a closing quote the result stays the untouched
            // text.
            if (text[i] != '\\' || ++i == text.Length)
                content.Append(i < text.Length ? text[i] : '\\');
            else
                content.Append(text[i] switch { 'n' => '\n', 't' => '\t', var other => other });
        }
        return false;
    }

    [GeneratedRegex(@"^\[([A-Za-z_]\w*)\](.*)$")]
    private static partial Regex ComponentLine();

    /// <summary>
    /// The colon must be followed by white space or the end, so "a:b" is no field. The look-ahead
    /// keeps that space out of the match, whose length is therefore just the name and the colon.
    /// </summary>
    [GeneratedRegex(@"^([A-Za-z_]\w*):(?=\s|$)")]
    private static partial Regex FieldStart();
}
