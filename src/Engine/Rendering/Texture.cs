/*
 * Holds a picture as RGBA bytes and keeps its OpenGL copy in step. Writers change the pixels and
 * call Apply, which only notes a range of rows; the next Bind creates the OpenGL texture if needed
 * and sends those rows and any new settings. Pictures from Decode drop their bytes once sent, and
 * Pixels reads them back when somebody asks. Binding and reading back therefore need the OpenGL
 * context, while creating, writing and Apply do not as long as the bytes are in memory.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>A picture for drawing. Its pixels stay readable and writable; rows count from the bottom, as texture coordinates do.</summary>
public class Texture : Asset
{
    private static Texture? white;

    // Empty while only the graphics card has them: pictures from files are hardly ever read again.
    private byte[] pixels;
    /// <summary>
    /// Set by Decode; it lets Send drop the bytes after an upload.
    /// </summary>
    private bool isRarelyRead;
    /// <summary>
    /// 0 until the first Bind.
    /// </summary>
    private uint handle;
    /// <summary>
    /// Rows from changedFrom up to, but not including, changedTo wait to be sent. A changedTo of 0
    /// means that none do.
    /// </summary>
    private int changedFrom;
    private int changedTo;
    /// <summary>
    /// Starts true so that the first Bind sends filter and wrap even if nobody set them.
    /// </summary>
    private bool settingsChanged = true;
    private TextureFilter filter = TextureFilter.Bilinear;
    private TextureWrap wrap = TextureWrap.Clamp;

    public Texture(int width, int height, bool mipmaps = false)
        : this(width, height, new byte[CheckedSize(width, height)], mipmaps)
    {
    }

    /// <summary>
    /// Keeps the given array without copying it, so the caller shares it with the texture.
    /// </summary>
    public Texture(int width, int height, byte[] rgba, bool mipmaps = false)
    {
        if (rgba.Length != CheckedSize(width, height))
            throw new ArgumentException($"{width} × {height} pixels need {width * height * 4} bytes, not {rgba.Length}.");
        (Width, Height, pixels, Mipmaps) = (width, height, rgba, mipmaps);
        // Marks all rows as changed, so that the first Bind uploads them.
        changedTo = height;
    }

    /// <summary>
    /// Leaves the bytes empty and no rows marked, so the base Bind finds no pixels to send.
    /// </summary>
    private protected Texture(int width, int height)
    {
        (Width, Height, pixels) = (width, height, []);
    }

    /// <summary>
    /// Runs on the finalizer's thread, which has no OpenGL context, so the handle is handed over
    /// instead of deleted here.
    /// </summary>
    ~Texture() => GraphicsObjects.Release(GraphicsObjects.Kind.Texture, ref handle);

    /// <summary>One white pixel: what a material without a texture shows.</summary>
    public static Texture White => white ??= new Texture(1, 1, [255, 255, 255, 255]) { Name = "White" };

    public int Width { get; private protected set; }
    public int Height { get; private protected set; }

    /// <summary>Smaller copies are kept too, so that it does not flicker when drawn small.</summary>
    public bool Mipmaps { get; }

    public TextureFilter Filter
    {
        get => filter;
        // Makes no OpenGL call; the next Bind sends the setting.
        set => (filter, settingsChanged) = (value, true);
    }

    public TextureWrap Wrap
    {
        get => wrap;
        set => (wrap, settingsChanged) = (value, true);
    }

    /// <summary>Red, green, blue and opacity of every pixel, bottom row first. Call <see cref="Apply"/> after writing.</summary>
    public virtual Span<byte> Pixels
    {
        get
        {
            // No bytes but a handle means that Send dropped them. Once read back they stay in
            // memory until the next upload.
            if (pixels.Length == 0 && handle != 0)
                ReadBack();
            return pixels;
        }
    }

    /// <summary>Its colours are already multiplied by their opacity, as everything drawn over a clear background is.</summary>
    internal virtual bool Premultiplied => false;

    internal bool HasChanges => changedTo > 0 || settingsChanged;

    /// <summary>Reads a PNG, JPEG or other common picture; null when the bytes are none.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, bool mipmaps = false)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = data.IsEmpty ? null : SKCodec.Create(data);
        // Checked before anything is allocated: the largest picture, 16384 × 16384 × 4 bytes, is 1
        // GiB and still fits an int.
        if (codec == null || codec.Info.Width is < 1 or > 16384 || codec.Info.Height is < 1 or > 16384)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var rgba = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* target = rgba)
            {
                // A file that was cut short still gives a texture, with whatever could be decoded.
                if (codec.GetPixels(info, (nint)target) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                    return null;
            }
        }
        // Skia puts the top row first, textures here the bottom row.
        FlipRows(rgba, info.RowBytes);
        return new Texture(info.Width, info.Height, rgba, mipmaps) { isRarelyRead = true };
    }

    public Color GetPixel(int x, int y)
    {
        var pixel = Pixels.Slice(Offset(x, y), 4);
        return Color.FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
    }

    /// <summary>
    /// Packed has red in its lowest byte, so on a little-endian machine the bytes land as red,
    /// green, blue, opacity. Places outside are moved to the nearest edge pixel, and nothing shows
    /// before Apply.
    /// </summary>
    public void SetPixel(int x, int y, Color color) => MemoryMarshal.Write(Pixels[Offset(x, y)..], color.Packed);

    /// <summary>Makes written pixels visible.</summary>
    public void Apply() => Apply(0, Height);

    /// <summary>Makes the written rows visible, which is cheaper than all of them.</summary>
    public void Apply(int firstRow, int rows)
    {
        (changedFrom, changedTo) = changedTo == 0
            ? (firstRow, firstRow + rows)
            : (Math.Min(changedFrom, firstRow), Math.Max(changedTo, firstRow + rows));
    }

    public byte[] EncodePng()
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, Premultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul);
        // A copy, because flipping works in place and would turn the texture itself over.
        var rows = Pixels.ToArray();
        FlipRows(rows, info.RowBytes);
        using var image = SKImage.FromPixelCopy(info, rows);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>
    /// Swaps rows in pairs from the outside inwards. With three rows of 8 bytes, those at 0 and 16
    /// change places, then both offsets are 8 and the middle row stays.
    /// </summary>
    internal static void FlipRows(Span<byte> pixels, int rowBytes)
    {
        Span<byte> held = new byte[rowBytes];
        for (int top = 0, bottom = pixels.Length - rowBytes; top < bottom; top += rowBytes, bottom -= rowBytes)
        {
            pixels.Slice(top, rowBytes).CopyTo(held);
            pixels.Slice(bottom, rowBytes).CopyTo(pixels[top..]);
            held.CopyTo(pixels[bottom..]);
        }
    }

    /// <summary>Binds it to the active texture unit, sending first what changed.</summary>
    internal virtual unsafe void Bind()
    {
        // Remembered before the handle is set: a new texture has no storage yet, so its first
        // upload must be a whole one.
        var isNew = handle == 0;
        if (isNew)
        {
            uint made;
            Gl.GenTextures(1, &made);
            handle = made;
        }
        Gl.BindTexture(Gl.Texture2D, handle);
        if (changedTo > 0)
            Send(isNew);
        if (settingsChanged)
            SendSettings();
    }

    /// <summary>
    /// Works on whichever texture is bound, so bind this one first.
    /// </summary>
    private protected unsafe void SendSettings()
    {
        settingsChanged = false;
        var near = filter == TextureFilter.Point ? Gl.Nearest : Gl.Linear;
        var edge = wrap switch { TextureWrap.Repeat => Gl.Repeat, TextureWrap.Mirror => Gl.MirroredRepeat, _ => Gl.ClampToEdge };
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, (int)near);
        // Only shrinking can use the smaller copies. Bilinear and Trilinear give the same result
        // here: blended copies with Mipmaps, plain linear without.
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, (int)(Mipmaps && filter != TextureFilter.Point ? Gl.LinearMipmapLinear : near));
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, (int)edge);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, (int)edge);
    }

    protected override void OnDestroyed()
    {
        GraphicsObjects.Release(GraphicsObjects.Kind.Texture, ref handle);
        pixels = [];
        // Keeps a later Bind from sending rows out of the emptied array.
        changedTo = 0;
    }

    private static int CheckedSize(int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        // Throws on overflow instead of wrapping: 32768 × 32768 × 4 is 2^32, which would become 0.
        return checked(width * height * 4);
    }

    private unsafe void Send(bool whole)
    {
        // Going through the property fetches dropped bytes first. ReadBack binds this same
        // texture, so the upload still reaches the right one.
        fixed (byte* first = Pixels)
        {
            if (whole)
                Gl.TexImage2D(Gl.Texture2D, 0, (int)Gl.Rgba8, Width, Height, 0, Gl.Rgba, Gl.UnsignedByte, first);
            else
                Gl.TexSubImage2D(Gl.Texture2D, 0, 0, changedFrom, Width, changedTo - changedFrom, Gl.Rgba, Gl.UnsignedByte, first + changedFrom * Width * 4);
        }
        // The smaller copies are made from the full picture, so each upload makes them stale.
        if (Mipmaps)
            Gl.GenerateMipmap(Gl.Texture2D);
        (changedFrom, changedTo) = (0, 0);
        if (isRarelyRead)
            pixels = [];
    }

    /// <summary>
    /// Needs a handle, and leaves this texture bound to the active unit.
    /// </summary>
    private unsafe void ReadBack()
    {
        pixels = new byte[Width * Height * 4];
        Gl.BindTexture(Gl.Texture2D, handle);
        fixed (byte* first = pixels)
            Gl.GetTexImage(Gl.Texture2D, 0, Gl.Rgba, Gl.UnsignedByte, first);
    }

    /// <summary>
    /// Clamps to the edges: in a 4 × 4 picture (9, 1) becomes (3, 1), at byte (1 * 4 + 3) * 4 = 28.
    /// </summary>
    private int Offset(int x, int y) => (Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)) * 4;
}
