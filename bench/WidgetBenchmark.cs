/*
 * Measures what widgets cost to show, hide and draw, and compares the drawing with direct raylib
 * calls. Run first builds a large bag and times hiding and showing it, then resets the host and
 * measures frames of a smaller set. After another reset it measures PlainFrame, which draws the
 * same cells without the engine. Both sides use the same pixels, the same PlaceOf grid and the
 * same Measure, so a change to size, place or text must be made in Build and in PlainFrame alike.
 */
using System.Diagnostics;
using Raylib_cs;
using Pixels = System.Numerics.Vector2;

namespace Bench;

/// <summary>
/// 1,500 widgets in a window, against a bare raylib loop that draws the same plates, pictures and words; and how long a bag of
/// 5,000 items takes to appear and to go.
/// </summary>
public sealed class WidgetBenchmark : IBenchmark
{
    private const int Cells = 500;
    private const int FullBag = 5000;
    private const int Frames = 300;

    public string Name => "widgets";

    public void Run()
    {
        if (!Display.Open("Widgets"))
            return;

        // Four bytes a pixel, each 230, which gives a light grey that is slightly transparent, so
        // drawing it needs blending.
        var pixels = new byte[64 * 64 * 4];
        Array.Fill(pixels, (byte)230);

        var bag = Build(pixels, FullBag);
        Host.Step(2);
        Display.TakeWork();
        // The holes of the string are evaluated from left to right, so the bag is hidden first and
        // shown again afterwards.
        Console.WriteLine($"a bag of {FullBag} items goes in {Turn(false):F0} ms and comes back in {Turn(true):F0} ms, without drawing");
        Host.Reset();

        // Adds the time of SetActive itself to the longest frame of the step after it, so that
        // work put off until that step is counted too.
        double Turn(bool shown)
        {
            var watch = Stopwatch.StartNew();
            bag.SetActive(shown);
            watch.Stop();
            Host.Step();
            return watch.Elapsed.TotalMilliseconds + Display.TakeWork().Longest;
        }

        Build(pixels, Cells);
        var widgets = Measure(() => Host.Frame());
        // The statistics have to be read before the reset below. The bytes are the sum over all
        // measured frames, not the share of one.
        Console.WriteLine($"widgets: {widgets.Milliseconds:F2} ms a frame, "
            + $"{Graphics.Statistics.DrawCalls} draw calls, {widgets.Bytes} bytes allocated in {Frames} frames");
        Host.Reset();

        var plain = Measure(PlainFrame(pixels));
        Console.WriteLine($"bare raylib: {plain.Milliseconds:F2} ms a frame; widgets take {widgets.Milliseconds / plain.Milliseconds:F2} times as long");
        Host.Screen?.Close();
    }

    /// <summary>
    /// Runs 60 frames unmeasured, then returns the mean time of a frame and the total allocation of
    /// the current thread; what other threads allocate does not show.
    /// </summary>
    private static (double Milliseconds, long Bytes) Measure(Action frame)
    {
        for (var i = 0; i < 60; i++)
            frame();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Frames; i++)
            frame();
        return (watch.Elapsed.TotalMilliseconds / Frames, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    /// <summary>
    /// Centre of a cell in pixels from the top left, 30 cells to a row. Cell 31 is the second of
    /// the second row: (1 * 37 + 30, 1 * 36 + 24) = (67, 60).
    /// </summary>
    private static Pixels PlaceOf(int cell) => new(cell % 30 * 37 + 30, cell / 30 * 36 + 24);

    /// <summary>
    /// Returns the parent of the cells, so one SetActive on it switches them all while camera, root
    /// and atlas stay as they are.
    /// </summary>
    private static SceneObject Build(byte[] pixels, int cells)
    {
        var camera = new SceneObject("camera") { LocalPosition = new Vector3(0, 0, -500) }.AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Layered, camera.Background) = (true, 320, true, Engine.Color.Black);
        var root = new SceneObject("root") { Layer = WidgetEvents.WidgetLayer }.AddComponent<UiRoot>();
        var view = new SceneObject("view", root.Owner) { LocalScale = new Vector3(320, 320, 320) };
        view.AddComponent<DrawPanel>();
        var atlas = new SceneObject("atlas").AddComponent<SpriteAtlas>();
        atlas.Texture = new Texture(64, 64, pixels);
        atlas.Sprites = [new AtlasSprite { Name = "plate", Width = 64, Height = 64, BorderLeft = 8, BorderRight = 8, BorderTop = 8, BorderBottom = 8 }];
        for (var i = 0; i < cells; i++)
        {
            var place = PlaceOf(i);
            // Moves the origin from the top left with y down to the middle with y up: cell 0 at
            // (30, 24) comes to (-539, 296).
            var cell = new SceneObject("cell", view) { LocalPosition = new Vector3(place.X - 569, 320 - place.Y, 0) };
            Add(cell, 34, SpriteKind.Sliced, 0);
            Add(new SceneObject("picture", cell), 12, SpriteKind.Simple, 1);
            var label = new SceneObject("label", cell).AddComponent<Label>();
            (label.Text, label.FontSize, label.Depth, label.Color) = ($"Item {i}", 10, 2, Engine.Color.Black);
        }
        return view;

        void Add(SceneObject owner, int size, SpriteKind kind, int depth)
        {
            var sprite = owner.AddComponent<Sprite>();
            (sprite.Atlas, sprite.SpriteName, sprite.Kind, sprite.Depth) = (atlas, "plate", kind, depth);
            sprite.SetSize(size, size);
        }
    }

    /// <summary>
    /// Loads and formats everything once and returns only the drawing, so no strings are built in
    /// the measured frames. The window must be open, since raylib needs its graphics context to
    /// load a texture.
    /// </summary>
    private static unsafe Action PlainFrame(byte[] pixels)
    {
        Texture2D texture;
        // The array has to stay pinned only until the pixels are uploaded; the texture does not
        // refer to it later.
        fixed (byte* data = pixels)
            texture = Raylib.LoadTextureFromImage(new Image { Data = data, Width = 64, Height = 64, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
        var font = Raylib.GetFontDefault();
        var words = Enumerable.Range(0, Cells).Select(i => $"Item {i}").ToArray();
        var patch = new NPatchInfo { Source = new Rectangle(0, 0, 64, 64), Left = 8, Top = 8, Right = 8, Bottom = 8, Layout = NPatchLayout.NinePatch };
        return () =>
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            // One loop for each layer gives the order of depths 0, 1 and 2 in Build, and lets
            // raylib batch draws that share a texture. The offset of 17 is half of 34 and centres
            // the plate, as 6 does for the picture.
            for (var i = 0; i < Cells; i++)
                Raylib.DrawTextureNPatch(texture, patch, new Rectangle(PlaceOf(i) - new Pixels(17, 17), 34, 34), Pixels.Zero, 0, Raylib_cs.Color.White);
            for (var i = 0; i < Cells; i++)
                Raylib.DrawTexturePro(texture, new Rectangle(0, 0, 64, 64), new Rectangle(PlaceOf(i) - new Pixels(6, 6), 12, 12), Pixels.Zero, 0,
                    Raylib_cs.Color.White);
            for (var i = 0; i < Cells; i++)
                Raylib.DrawTextEx(font, words[i], PlaceOf(i) - new Pixels(16, 5), 10, 1, Raylib_cs.Color.Black);
            Raylib.EndDrawing();
        };
    }
}
