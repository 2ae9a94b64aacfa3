/*
 * Checks written template values against the types of the members they fill and writes them in
 * tagged binary form. WriteMembers matches names to stored members and sends each value through
 * Write, which picks a writer by type; lists and records lead back there for their parts.
 * References become object numbers from the TemplateTree, or assets found through the sources.
 * Faults go into the shared error list without stopping the run, but a faulty value may be written
 * without its tag, so the output is usable only if no error was added.
 */
using System.Globalization;

namespace Engine;

/// <summary>Reads written values as the types of the members they are for, and writes them in their stored form.</summary>
internal sealed class TemplateValueWriter(
    AssetWriter writer, Action<string> writeText, TemplateTree tree, ITemplateSources sources, List<string> errors)
{
    /// <summary>
    /// The owner is the tree number of the object whose values are written. It is handed down
    /// through lists and records, because paths to other objects are looked up from there.
    /// </summary>
    public void WriteMembers(Type type, List<TemplateField> fields, int owner)
    {
        // Keyed by member rather than by written name: "Speed" and "speed" may mean the same
        // member, and the second is then reported as a repeat.
        var known = new Dictionary<TemplateMember, TemplateValue>();
        foreach (var (name, value) in fields)
        {
            if (FindMember(type, name) is not { } member)
                errors.Add($"{value.Place}: {type.Name} has no field '{name}'"
                    + TemplateCompiler.Suggest(name, StoredMembers.Of(type).All.Select(member => member.Name)));
            else if (!known.TryAdd(member, value))
                errors.Add($"{value.Place}: {type.Name}.{name} is given twice");
        }
        // The count comes before the entries, so names must be resolved and repeats dropped before
        // anything is written.
        writer.WriteCount(known.Count);
        foreach (var (member, value) in known)
        {
            writeText(member.Name);
            Write(member.Type, value, $"{type.Name}.{member.Name}", owner);
        }
    }

    /// <summary>
    /// Words are matched by exact case. Anything else is reported and counts as false.
    /// </summary>
    public bool ParseBool(TemplateValue value, string field)
    {
        if (value.Text is "true" or "yes")
            return true;
        if (value.Text is not ("false" or "no"))
            Fail(value, field, typeof(bool));
        return false;
    }

    /// <summary>
    /// Splits at spaces and commas alike, so "0 20" and "0, 20" both give two numbers. Fewer than
    /// the most allowed is accepted; none or too many is reported, yet the array is still returned.
    /// </summary>
    public float[] ParseNumbers(TemplateValue value, string field, int most)
    {
        var parts = value.Text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                continue;
            errors.Add($"{value.Place}: {field}: '{parts[i]}' is no number");
            // Stops at the first bad part to give one error per value; that number and those after
            // it stay 0.
            return numbers;
        }
        if (parts.Length == 0 || parts.Length > most)
            errors.Add($"{value.Place}: {field} takes up to {most} numbers, found '{value.Text}'");
        return numbers;
    }

    /// <summary>Authors need not know whether a class writes its members with a capital.</summary>
    private static TemplateMember? FindMember(Type type, string name)
    {
        var members = StoredMembers.Of(type);
        // The exact name goes first, so that two members differing only in case can both be
        // reached.
        return members.Find(name) ?? members.All.FirstOrDefault(member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>
    /// The order of the tests carries meaning. Strings come before the test for "none", so a text
    /// may be that word, and lists come before it too, so an empty value is a list without items.
    /// Bool must precede the primitives, to which it belongs. An "@" keeps a reference from being
    /// searched for in the tree and sends it straight to the assets.
    /// </summary>
    private void Write(Type type, TemplateValue value, string field, int owner)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            WriteString(value, field);
        else if (TemplateTypes.ItemOf(type) is { } item)
            WriteList(item, value, field, owner);
        else if (type == typeof(bool))
            WriteTag(ParseBool(value, field) ? TemplateTag.True : TemplateTag.False);
        else if (type.IsEnum)
            WriteEnum(type, value, field);
        else if (type.IsPrimitive)
            WriteNumber(type, value, field);
        else if (NumberStructs.CountOf(type) is > 0 and var count)
            WriteNumbers(type, count, value, field);
        else if (StoredMembers.IsRecord(type))
            WriteRecord(type, value, field, owner);
        else if (value.Text is "none" or "")
            WriteTag(TemplateTag.Nothing);
        else if (TemplateTypes.IsInTree(type) && !value.Text.StartsWith('@'))
            WriteObject(type, value, field, owner);
        else if (type.IsClass || type.IsInterface)
            WriteAsset(type, value, field);
        else
            errors.Add($"{value.Place}: {field}: templates can't fill a {type.Name}");
    }

    private void WriteString(TemplateValue value, string field)
    {
        if (!TemplateParser.TryUnquote(value.Text, out var text))
            errors.Add($"{value.Place}: {field}: the quotes of {value.Text} don't match");
        WriteTag(TemplateTag.Text);
        writeText(text);
    }

    private void WriteNumber(Type type, TemplateValue value, string field)
    {
        try
        {
            if (type == typeof(float) || type == typeof(double))
            {
                var number = double.Parse(value.Text, NumberStyles.Float, CultureInfo.InvariantCulture);
                WriteTag(type == typeof(float) ? TemplateTag.Single : TemplateTag.Double);
                if (type == typeof(float))
                    writer.Write((float)number);
                else
                    writer.Write(number);
                return;
            }
            // A ulong above the range of long keeps its bits and is stored as a negative number:
            // 18446744073709551615 becomes -1.
            var whole = type == typeof(ulong)
                ? unchecked((long)ulong.Parse(value.Text, CultureInfo.InvariantCulture))
                : long.Parse(value.Text, CultureInfo.InvariantCulture);
            // Called only for its range check: 300 for a byte throws an OverflowException, which
            // is reported below. The tag is written after this, so a rejected number leaves no
            // bytes behind.
            if (type != typeof(ulong))
                Convert.ChangeType(whole, type, CultureInfo.InvariantCulture);
            WriteTag(TemplateTag.Integer);
            writer.Write7BitEncodedInt64(whole);
        }
        catch (FormatException)
        {
            Fail(value, field, type);
        }
        catch (OverflowException)
        {
            errors.Add($"{value.Place}: {field}: {value.Text} does not fit a {type.Name}");
        }
    }

    private void WriteEnum(Type type, TemplateValue value, string field)
    {
        // Case matters here. Enum.TryParse also takes several names with commas between them and
        // combines their values, as well as plain numbers.
        if (!Enum.TryParse(type, value.Text, false, out var parsed))
        {
            errors.Add($"{value.Place}: {field}: '{value.Text}' is no {type.Name}{TemplateCompiler.Suggest(value.Text, Enum.GetNames(type))}");
            return;
        }
        WriteTag(TemplateTag.Integer);
        // Convert.ToInt64 would throw for values beyond the range of long, so enums based on ulong
        // take the unsigned way and keep their bits.
        writer.Write7BitEncodedInt64(type.GetEnumUnderlyingType() == typeof(ulong)
            ? unchecked((long)Convert.ToUInt64(parsed)) : Convert.ToInt64(parsed));
    }

    private void WriteNumbers(Type type, int count, TemplateValue value, string field)
    {
        float[] numbers;
        if (type == typeof(Color) && value.Text.StartsWith('#'))
        {
            if (!Color.TryParse(value.Text.AsSpan(1), out var color))
                errors.Add($"{value.Place}: {field}: '{value.Text}' is no colour; write #rrggbb or #rrggbbaa");
            numbers = [color.r, color.g, color.b, color.a];
        }
        else
        {
            numbers = ParseNumbers(value, field, count);
            // A colour given by three numbers gets an alpha of 1: "1 0 0" is stored as 1, 0, 0, 1.
            if (type == typeof(Color) && numbers.Length == 3)
                numbers = [.. numbers, 1];
            // Three numbers are angles and are stored as the four parts of the rotation; four
            // numbers are taken as x, y, z and w directly.
            if (type == typeof(Quaternion) && numbers.Length == 3)
            {
                var turn = Quaternion.Euler(numbers[0], numbers[1], numbers[2]);
                numbers = [turn.x, turn.y, turn.z, turn.w];
            }
        }
        WriteTag(TemplateTag.Numbers);
        // The count is stored because it can be smaller than the type's own: "0 20" for a struct
        // of three numbers writes just two.
        writer.WriteCount(numbers.Length);
        foreach (var number in numbers)
            writer.Write(number);
    }

    private void WriteList(Type item, TemplateValue value, string field, int owner)
    {
        // Items on lines of their own win. Text on the line is split at its commas, and a value
        // with neither gives a list of length 0.
        var items = value.Items.Count > 0 || value.Text.Length == 0 ? value.Items : SplitItems(value);
        WriteTag(TemplateTag.List);
        writer.WriteCount(items.Count);
        for (var i = 0; i < items.Count; i++)
            Write(item, items[i], $"{field}[{i}]", owner);
    }

    private void WriteRecord(Type type, TemplateValue value, string field, int owner)
    {
        var members = StoredMembers.Of(type).All;
        WriteTag(TemplateTag.Record);
        // A record that is one list, such as a curve with its keys, may be written as that list.
        if (value.Fields.Count == 0 && members.Count == 1 && TemplateTypes.ItemOf(members[0].Type) != null)
        {
            // Follows the layout of WriteMembers, a count and then name and value, so both ways of
            // writing the record are stored alike.
            writer.WriteCount(1);
            writeText(members[0].Name);
            Write(members[0].Type, value, field, owner);
            return;
        }
        // After this error the fields are still checked, so that their faults show up in the same
        // run.
        if (value.Text.Length > 0 || value.Items.Count > 0)
            errors.Add($"{value.Place}: {field}: write the fields of {type.Name} on the lines below, each as \"name: value\"");
        WriteMembers(type, value.Fields, owner);
    }

    private void WriteObject(Type type, TemplateValue value, string field, int owner)
    {
        TemplateParser.TryUnquote(value.Text, out var path);
        var found = tree.Find(owner, path);
        // An object in the template wins over a template asset of the same name; the asset is
        // tried only when the tree has no match.
        if (found.Count == 0 && sources.FindAsset(path, typeof(SceneObject)) != null)
        {
            WriteAsset(type, value, field);
            return;
        }
        if (found.Count != 1)
        {
            errors.Add(found.Count == 0
                ? $"{value.Place}: {field}: there is no object '{path}'{TemplateCompiler.Suggest(path, tree.Names)}"
                : $"{value.Place}: {field}: '{path}' may be {string.Join(" or ", found.Select(tree.PathOf))}; write more of the path");
            return;
        }
        if (type == typeof(SceneObject))
        {
            WriteTag(TemplateTag.Object);
            // The number is the object's position in the tree, where a parent comes before its
            // children. With Confirm as the only child of Login, Login is 0 and Confirm is 1.
            writer.Write7BitEncodedInt(found[0]);
            return;
        }
        var components = tree[found[0]].Components;
        // Takes the first component that fits the member's type, which may be a base class or an
        // interface. Its position in the object's list is stored, so the order of components
        // matters to the stored form.
        var index = components.FindIndex(component => type.IsAssignableFrom(ComponentTypes.Find(component.ClassName)));
        if (index < 0)
        {
            var has = components.Count == 0 ? "no components" : string.Join(", ", components.Select(component => component.ClassName));
            errors.Add($"{value.Place}: {field}: '{path}' has no {type.Name}; it has {has}");
            return;
        }
        WriteTag(TemplateTag.Component);
        writer.Write7BitEncodedInt(found[0]);
        writer.Write7BitEncodedInt(index);
    }

    private void WriteAsset(Type type, TemplateValue value, string field)
    {
        var written = value.Text.TrimStart('@');
        // A member typed as a component or interface can also point to a template, which is itself
        // an asset of type SceneObject. The check below then makes sure that the template's top
        // object has such a component.
        var wanted = TemplateTypes.IsInTree(type) ? typeof(SceneObject) : type;
        if (sources.FindAsset(written, wanted) is { } source)
        {
            if (type != wanted && sources.FindTemplate(source) is { } template && !MayHave(template, type))
                errors.Add($"{value.Place}: {field}: the template '{written}' has no {type.Name} at its top");
            WriteTag(TemplateTag.Asset);
            writer.WriteAsset(source);
            return;
        }
        errors.Add($"{value.Place}: {field}: there is no {wanted.Name} '{written}'{TemplateCompiler.Suggest(written, sources.AssetNames(wanted))}");
    }

    /// <summary>
    /// The template is looked at as written, with "like" not yet expanded. A component may still
    /// come from the pattern, so such a template passes unchecked.
    /// </summary>
    private static bool MayHave(TemplateObject template, Type component) =>
        template.Fields.Exists(static field => field.Name == "like")
        || template.Components.Exists(written => component.IsAssignableFrom(ComponentTypes.Find(written.ClassName)));

    /// <summary>"a, b, c" as three items; a comma inside quotes belongs to its item.</summary>
    private static List<TemplateValue> SplitItems(TemplateValue value)
    {
        var items = new List<TemplateValue>();
        var quoted = false;
        var start = 0;
        // Runs one step past the last character, so that the final item is added by the same code.
        // "a, b" is cut at index 1 and at the end; a trailing comma gives an empty last item.
        for (var i = 0; i <= value.Text.Length; i++)
        {
            // A quote behind a backslash is part of the text and neither opens nor closes.
            if (i < value.Text.Length && value.Text[i] == '"' && (i == 0 || value.Text[i - 1] != '\\'))
                quoted = !quoted;
            if (i < value.Text.Length && (quoted || value.Text[i] != ','))
                continue;
            items.Add(new TemplateValue(value.Place, value.Text[start..i].Trim()));
            start = i + 1;
        }
        return items;
    }

    private void WriteTag(TemplateTag tag) => writer.Write((byte)tag);

    private void Fail(TemplateValue value, string field, Type type) =>
        errors.Add($"{value.Place}: {field} takes {TemplateTypes.Describe(type)}, found '{value.Text}'");
}
