using System.Globalization;

namespace Game;

/// <summary>
/// What the name of a patch file tells: prefix_version_kilobytes.zip, with _APK behind for an application package.
/// The Android expansion file ends in .obb and tells its size at most.
/// </summary>
internal sealed class PatchName
{
    private const int LeastFields = 3;

    private readonly string[] fields;

    private PatchName(string file)
    {
        File = file;
        fields = Path.GetFileNameWithoutExtension(file).Split('_');
        IsExpansion = Path.GetExtension(file).Equals(".obb", StringComparison.OrdinalIgnoreCase);
    }

    public string File { get; }

    public bool IsExpansion { get; }

    public bool IsPackage => !IsExpansion && fields.Length > LeastFields && fields[LeastFields] == "APK";

    /// <summary>The version reached with the patch, as written; an expansion file leaves it as it is.</summary>
    public string VersionText => IsExpansion ? ServiceInfo.ShowVersion : fields[1];

    public int Version => IsExpansion ? ServiceInfo.Version : Number(1);

    public int Kilobytes => Number(2);

    /// <summary>Null unless it is a plain file name with all its fields: names come from the server and become paths.</summary>
    public static PatchName? Parse(string name)
    {
        if (name.IndexOfAny(['/', '\\', ':', '\0']) >= 0 || name.StartsWith('.'))
            return null;
        var patch = new PatchName(name);
        return patch.IsExpansion || patch.fields.Length >= LeastFields ? patch : null;
    }

    private int Number(int field) =>
        field < fields.Length && int.TryParse(fields[field], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
