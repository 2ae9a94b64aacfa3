/*
 * Measures frames that draw many small quads sharing one material and one texture. Each quad is a
 * draw source of its own, registered before measuring, so the engine has to collect them anew in
 * each frame and can join them into few draw calls. If no display opens, nothing is measured.
 */
namespace Bench;

/// <summary>2,000 sprites of one atlas.</summary>
public sealed class SpriteBenchmark : IBenchmark
{
    public string Name => "sprites";

    public void Run()
    {
        if (!Display.Open("Sprites"))
            return;
        // Half the height is 320, enough for rows from -300 up to 299. The negative near distance
        // lets the view begin behind the camera.
        var camera = new SceneObject("Camera").AddComponent<Engine.Camera>();
        (camera.Orthographic, camera.OrthographicSize, camera.Layered, camera.Near) = (true, 320, true, -100);
        var (material, atlas) = (new Engine.Material("Sprite"), new Engine.Texture(256, 256));
        // 50 columns and 40 rows, spaced a little wider than a sprite of 20 by 14, so none
        // overlap. Sprite 1234 is column 34 of row 24, at x 198 and y 60.
        var sprites = Enumerable.Range(0, 2000).Select(i => new OneSprite(material, atlas, new Vector3(i % 50 * 22 - 550, i / 50 * 15 - 300, 0))).ToArray();
        Array.ForEach(sprites, DrawSources.Add);
        var (milliseconds, bytes) = Display.Measure(Host.Frame);
        Console.WriteLine($"{sprites.Length} sprites of one atlas: {milliseconds:F2} ms a frame, "
            + $"{Graphics.Statistics.DrawCalls} draw call, {bytes} bytes allocated in {Display.Frames} frames");
        Host.Screen?.Close();
    }

    private sealed class OneSprite(Engine.Material material, Engine.Texture atlas, Vector3 place) : IDrawSource
    {
        public int Layer => 8;

        /// <summary>
        /// The corners run from bottom left over top left and top right to bottom right, with the
        /// whole atlas as picture and white as colour.
        /// </summary>
        public void Draw(DrawList list) => list.AddQuads(0, material, atlas, null,
        [
            new(place, new(0, 0), uint.MaxValue), new(place + new Vector3(0, 14, 0), new(0, 1), uint.MaxValue),
            new(place + new Vector3(20, 14, 0), new(1, 1), uint.MaxValue), new(place + new Vector3(20, 0, 0), new(1, 0), uint.MaxValue),
        ]);
    }
}
