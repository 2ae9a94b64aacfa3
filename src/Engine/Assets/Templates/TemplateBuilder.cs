/*
 * Rebuilds scene objects in two passes over one stream. Build first reads the whole tree with
 * names, flags, placement and component classes, then fills the members of every component in the
 * same order. By then each object and component exists, so a value can refer to one that comes
 * later in the template. The three lists grow in reading order and serve as the numbering for
 * references, so a builder is good for one Build.
 */
using System.Collections;

namespace Engine;

/// <summary>Makes sleeping scene objects from a compiled template; <see cref="TemplateCompiler"/> writes what this reads.</summary>
internal sealed class TemplateBuilder(AssetReader reader)
{
    private readonly List<string> texts = [];
    private readonly List<SceneObject> objects = [];
    /// <summary>
    /// One array per object, at the same index as in objects. A component whose class is missing
    /// leaves a null, so the positions of the others still hold.
    /// </summary>
    private readonly List<Component?[]> components = [];

    /// <summary>The objects at the top; <paramref name="made"/> gets them before their components are filled.</summary>
    public List<SceneObject> Build(Action<SceneObject>? made = null)
    {
        var roots = new List<SceneObject>();
        for (var left = reader.ReadCount(); left > 0; left--)
        {
            var root = ReadObject(null);
            made?.Invoke(root);
            roots.Add(root);
        }
        // Members follow in the order the objects were read, parents before children. Null
        // components are passed on too, because their values still lie in the stream.
        for (var i = 0; i < objects.Count; i++)
        {
            foreach (var component in components[i])
                Fill(component);
        }
        return roots;
    }

    /// <summary>
    /// The optional values have a fixed order: layer, tag, position, rotation, scale. Each is
    /// present only if its flag is set, so both the order and the flags must agree with WriteObject
    /// in the compiler.
    /// </summary>
    private SceneObject ReadObject(SceneObject? parent)
    {
        var target = SceneObject.CreateAsleep(ReadText(), parent);
        objects.Add(target);
        var flags = (TemplateObjectFlags)reader.ReadByte();
        if (flags.HasFlag(TemplateObjectFlags.Inactive))
            target.SetActive(false);
        target.Persistent = flags.HasFlag(TemplateObjectFlags.Persistent);
        if (flags.HasFlag(TemplateObjectFlags.Layer))
            target.Layer = reader.ReadByte();
        if (flags.HasFlag(TemplateObjectFlags.Tag))
            target.Tag = ReadText();
        if (flags.HasFlag(TemplateObjectFlags.Position))
            target.LocalPosition = ReadVector();
        if (flags.HasFlag(TemplateObjectFlags.Rotation))
            target.LocalEulerAngles = ReadVector();
        if (flags.HasFlag(TemplateObjectFlags.Scale))
            target.LocalScale = ReadVector();

        var own = new Component?[reader.ReadCount()];
        // Added before the children are read; otherwise their arrays would come first and no
        // longer match the indexes in objects.
        components.Add(own);
        for (var i = 0; i < own.Length; i++)
        {
            var name = ReadText();
            var enabled = reader.ReadBoolean();
            if (ComponentTypes.Find(name) is not { } type)
            {
                EngineLog.Error($"{reader.Name}: {target.Path} wants a component {name}, which this client does not have");
                continue;
            }
            own[i] = target.AddComponent(type);
            own[i]!.Enabled = enabled;
        }
        for (var left = reader.ReadCount(); left > 0; left--)
            ReadObject(target);
        return target;
    }

    /// <summary>
    /// With a null component, or a member the class no longer has, each value is still read with no
    /// wanted type, which only moves the reader on to the next.
    /// </summary>
    private void Fill(Component? component)
    {
        var members = component == null ? null : StoredMembers.Of(component.GetType());
        for (var left = reader.ReadCount(); left > 0; left--)
        {
            var name = ReadText();
            var member = members?.Find(name);
            var value = ReadValue(member?.Type);
            if (member == null)
                continue;
            // An unfit or missing value leaves the member at the default its class gave it.
            if (value != null)
                member.Set(component!, value);
        }
    }

    /// <summary>Reads the next value as the wanted type; null when it is nothing, unfit, or only to be skipped.</summary>
    private object? ReadValue(Type? wanted)
    {
        // A member of type int? is treated as int, since a boxed int can be assigned to it.
        wanted = wanted == null ? null : Nullable.GetUnderlyingType(wanted) ?? wanted;
        switch ((TemplateTag)reader.ReadByte())
        {
            case TemplateTag.Nothing:
                return null;
            case TemplateTag.False:
                return wanted == typeof(bool) ? false : null;
            case TemplateTag.True:
                return wanted == typeof(bool) ? true : null;
            case TemplateTag.Integer:
                return ToNumber(reader.Read7BitEncodedInt64(), wanted);
            case TemplateTag.Single:
                return ToNumber(reader.ReadSingle(), wanted);
            case TemplateTag.Double:
                return ToNumber(reader.ReadDouble(), wanted);
            case TemplateTag.Text:
                var text = ReadText();
                return wanted == typeof(string) ? text : null;
            case TemplateTag.Numbers:
                var numbers = new float[reader.ReadCount(4)];
                for (var i = 0; i < numbers.Length; i++)
                    numbers[i] = reader.ReadSingle();
                // Missing numbers become 0: two numbers for a struct of three leave the third at
                // 0.
                return wanted != null && NumberStructs.CountOf(wanted) > 0 ? NumberStructs.Make(wanted, numbers) : null;
            case TemplateTag.Object:
                return Fit(objects[reader.Read7BitEncodedInt()], wanted);
            case TemplateTag.Component:
                // The object's number is read first, then the component's position in it. The
                // entry may be null when its class is missing, and Fit then returns null.
                return Fit(components[reader.Read7BitEncodedInt()][reader.Read7BitEncodedInt()], wanted);
            case TemplateTag.Asset:
                return FromAsset(reader.ReadAsset(), wanted);
            case TemplateTag.List:
                return ReadList(wanted);
            case TemplateTag.Record:
                return ReadRecord(wanted);
            default:
                // The length of an unknown kind cannot be told, so there is no way to skip it and
                // go on.
                throw new InvalidDataException("a value has no known kind");
        }
    }

    private IList? ReadList(Type? wanted)
    {
        var item = wanted == null ? null : TemplateTypes.ItemOf(wanted);
        var count = reader.ReadCount();
        IList? list = item == null ? null : wanted!.IsArray ? Array.CreateInstance(item, count) : (IList)Activator.CreateInstance(wanted)!;
        for (var i = 0; i < count; i++)
        {
            var value = ReadValue(item);
            // Arrays already hold defaults, so an unfit item is left out; a list needs one added
            // to keep later items in place. For a List<int>, 1, an unfit value and 3 become 1, 0,
            // 3.
            if (list is Array array && value != null)
                array.SetValue(value, i);
            else if (list is not Array)
                list?.Add(value ?? (item!.IsValueType ? Activator.CreateInstance(item) : null));
        }
        return list;
    }

    private object? ReadRecord(Type? wanted)
    {
        var members = wanted != null && StoredMembers.IsRecord(wanted) ? StoredMembers.Of(wanted) : null;
        var record = members?.Create();
        for (var left = reader.ReadCount(); left > 0; left--)
        {
            var name = ReadText();
            var member = members?.Find(name);
            // The value is read even without a record to put it in. A struct record stays boxed
            // while it is filled, so each Set reaches the same copy.
            if (ReadValue(member?.Type) is { } value)
                member?.Set(record!, value);
        }
        return record;
    }

    /// <summary>
    /// A 0 announces a new text, which takes the next number; a higher number repeats an earlier
    /// one. Door, Hinge, Door is stored as 0 Door, 0 Hinge, 1.
    /// </summary>
    private string ReadText()
    {
        var index = reader.Read7BitEncodedInt();
        if (index > 0)
            return texts[index - 1];
        texts.Add(reader.ReadString());
        return texts[^1];
    }

    private Vector3 ReadVector() => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    /// <summary>
    /// A reference to a template can fill a member of a component type: the component is then taken
    /// from the template's top object.
    /// </summary>
    private static object? FromAsset(object? asset, Type? wanted) =>
        asset is SceneObject template && wanted != typeof(SceneObject) && wanted != null
            ? template.GetComponent(wanted)
            : Fit(asset, wanted);

    private static object? Fit(object? value, Type? wanted) => wanted != null && wanted.IsInstanceOfType(value) ? value : null;

    private static object? ToNumber(IConvertible number, Type? wanted)
    {
        if (wanted == null)
            return null;
        if (wanted.IsEnum)
            return Enum.ToObject(wanted, number.ToInt64(null));
        if (!wanted.IsPrimitive || wanted == typeof(bool))
            return null;
        // An unsigned 64-bit value travels as the signed one with the same bits.
        return wanted == typeof(ulong) ? unchecked((ulong)number.ToInt64(null)) : Convert.ChangeType(number, wanted);
    }
}
