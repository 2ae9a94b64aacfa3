/*
 * Builds one font from the files found on the machine. Load first indexes the font folders by file
 * name, then walks the preference table: the first regular face that opens becomes the main font
 * and later ones become its fallbacks. If no listed name opens, it settles for the first indexed
 * file that does.
 */
namespace Engine;

/// <summary>Finds the fonts of the machine: a round Latin face, then Chinese, Arabic and whatever else covers more.</summary>
internal static class SystemFonts
{
    private static readonly string[] Folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/Library/Fonts", "/System/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    // In order of preference; each row is a regular face and, where it has one, its bold face.
    private static readonly (string Regular, string? Bold)[] Wanted =
    [
        ("Quicksand-Medium.ttf", "Quicksand-Bold.ttf"),
        ("wqy-microhei.ttc", null),
        ("msyh.ttc", "msyhbd.ttc"),
        ("PingFang.ttc", null),
        ("Amiri-Regular.ttf", "Amiri-Bold.ttf"),
        ("segoeui.ttf", "segoeuib.ttf"),
        ("Arial.ttf", "Arial Bold.ttf"),
        ("DejaVuSans.ttf", "DejaVuSans-Bold.ttf"),
    ];

    public static Font Load()
    {
        // Keyed by bare file name regardless of case, so arial.ttf answers for Arial.ttf; of
        // several files with one name, the first met is kept.
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        // Missing folders are filtered out because enumerating one would throw.
        foreach (var folder in Folders.Where(Directory.Exists))
            foreach (var file in Directory.EnumerateFiles(folder, "*.tt?", everywhere))
                files.TryAdd(Path.GetFileName(file), file);

        Font? font = null;
        foreach (var (regularName, boldName) in Wanted)
        {
            if (Open(regularName) is not { } regular)
                continue;
            var bold = boldName == null ? null : Open(boldName);
            if (font == null)
                font = new Font("Default", regular, bold);
            else
                font.AddFallback(regular, bold);
        }
        // The query is lazy, so files are opened only until one gives a face.
        return font ?? files.Values.Select(file => FontFace.FromFile(file)).FirstOrDefault(face => face != null) switch
        {
            { } any => new Font("Default", any),
            null => throw new InvalidOperationException("No font found. Install the packages listed in packages.apt."),
        };

        FontFace? Open(string name) => files.TryGetValue(name, out var path) ? FontFace.FromFile(path) : null;
    }
}
