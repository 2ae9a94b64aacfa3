using SkiaSharp;

namespace Engine;

/// <summary>
/// A font as labels use it: a face, a bold face where there is one, and the faces that
/// help out with characters the first does not have.
/// </summary>
public class Font : Asset
{
    private static Font? shared;
    private readonly List<FontFace> regularFaces = [];
    private readonly List<FontFace> boldFaces = [];

    public Font(string name, FontFace face, FontFace? bold = null)
    {
        Name = name;
        regularFaces.Add(face);
        if (bold != null)
            boldFaces.Add(bold);
    }

    /// <summary>The font of every label that names none.</summary>
    public static Font Default
    {
        get => shared ??= SystemFonts.Load();
        set => shared = value;
    }

    /// <summary>The file it was made from; empty when it stands for the machine's own fonts.</summary>
    internal byte[] FileBytes { get; private init; } = [];

    /// <summary>A font from the bytes of a font file, with the default font behind it; no bytes give the machine's own fonts, wrong ones null.</summary>
    public static Font? FromBytes(string name, byte[] bytes)
    {
        if ((bytes.Length == 0 ? Default.regularFaces[0] : FontFace.FromBytes(bytes)) is not { } face)
            return null;
        var font = new Font(name, face) { FileBytes = bytes };
        if (bytes.Length == 0)
            font.boldFaces.AddRange(Default.boldFaces);
        foreach (var helper in Default.regularFaces)
            font.regularFaces.Add(helper);
        return font;
    }

    public void AddFallback(FontFace face, FontFace? bold = null)
    {
        regularFaces.Add(face);
        if (bold != null)
            boldFaces.Add(bold);
    }

    /// <summary>The bold shapes of a line of text from the origin on, for tools that paint pictures.</summary>
    public SKPath Outline(string text, float size)
    {
        using var shapes = new SKPathBuilder();
        var end = 0f;
        foreach (var letter in text.EnumerateRunes())
        {
            using var pen = FaceFor(letter.Value, true, out var embolden).Pen(size, embolden, false);
            using var shape = pen.GetTextPath(letter.ToString(), new SKPoint(end, 0));
            shapes.AddPath(shape);
            end += pen.MeasureText(letter.ToString());
        }
        return shapes.Detach();
    }

    /// <summary>The face that draws a character; <paramref name="embolden"/> tells that it has no bold shapes of its own.</summary>
    internal FontFace FaceFor(int codePoint, bool bold, out bool embolden)
    {
        embolden = false;
        if (bold)
        {
            foreach (var face in boldFaces)
                if (face.Has(codePoint))
                    return face;
            embolden = true;
        }
        foreach (var face in regularFaces)
            if (face.Has(codePoint))
                return face;
        return regularFaces[0];
    }
}
