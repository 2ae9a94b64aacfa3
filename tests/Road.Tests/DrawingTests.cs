using System.Runtime.InteropServices;
using Sample.Servers;

namespace Game.Road;

/// <summary>The game in its real window. What it has drawn stays in TestResults, for people to look at.</summary>
public sealed class DrawingTests : IDisposable
{
    private const uint WildStray = 1001;
    private const uint MainInterface = 170;

    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    /// <summary>A shader that doesn't compile is logged as an exception, and so fails the journey.</summary>
    [Fact]
    public void Login_town_and_battle_are_drawn_with_every_shader() => FreshStart.Run(installation, TravelInAWindow);

    private static void TravelInAWindow(string folder)
    {
        var window = Window.Open("Drawing", 1138, 640, isPaced: false);
        try
        {
            // The window has asked for the card's memory in ways that most drivers answer with an error.
            _ = glGetError();
            using var client = new RunningClient(folder, Player.AddMira);
            Host.Start(window);
            Travel(client);
        }
        finally
        {
            window.Close();
        }
    }

    private static void Travel(RunningClient client)
    {
        var player = new Player(client);
        player.Await(EUIPanel.eLoginUI);
        Look("login");

        player.EnterTown();
        player.Await(MainInterface);
        Look("town");

        var fighter = new BattlePlayer(client, 1) { OrdersByHand = true };
        GameClient.SendMatch(0, WildStray);
        player.Await(EUIPanel.eFightUI);
        // Software takes long over each frame, and the fighters take seconds to enter.
        Clock.UseVirtual(0.2, Clock.UtcNow);
        client.Await(() => fighter.Battle?.Phase == BattlePhase.Ordering, "The first round");
        Look("battle");

        AddRareLooks(player.Window(EUIPanel.eFightUI));
        Look("rare-looks");
    }

    /// <summary>The shaders and their parts that this way doesn't meet: settings, great skills and other worlds ask for them.</summary>
    private static void AddRareLooks(SceneObject panel)
    {
        var camera = Camera.Main!.Owner;
        QVCamera.instance.SetBlurBloom(true);
        camera.AddComponent<MaskEffect>().UseMaterial = new Material("Image/Mask");
        foreach (var sprite in panel.GetComponentsInChildren<Sprite>())
            sprite.Gray = true;

        LightMap.Scene.Add(new LightMap(Texture.White));
        var triangle = new Mesh { Vertices = [Vector3.Zero, Vector3.Up, Vector3.Right], Normals = [Vector3.Up, Vector3.Up, Vector3.Up], Triangles = [0, 1, 2] };
        // A silhouette shows only where something stands before it.
        foreach (var (shader, place) in new (string, Vector3)[] { ("Unlit", new(-1.5f, 0, 4)), ("Toon", new(0.5f, 0, 4)), ("Silhouette", new(0.9f, 0.1f, 6)) })
        {
            var shape = new SceneObject(shader, camera) { LocalPosition = place }.AddComponent<MeshRenderer>();
            (shape.Mesh, shape.SharedMaterial, shape.LightMapIndex) = (triangle, new Material(shader), LightMap.Scene.Count - 1);
        }
    }

    private static void Look(string name)
    {
        Host.Step(10);
        var picture = ScreenCapture.Take();
        var file = Path.Combine(Directory.CreateDirectory(SampleWorld.House + "/TestResults").FullName, name + ".png");
        File.WriteAllBytes(file, picture.EncodePng());
        // The driver keeps an error until it is asked, so this is about all frames so far.
        var error = glGetError();
        Assert.True(error == 0, $"OpenGL error 0x{error:X} on the way to {file}");

        // Not the whole picture: the interface would still stand over a world that is missing. Near shades count as one colour.
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.Pixels).ToArray();
        var share = (double)pixels.CountBy(static pixel => pixel & 0xF0F0F0F0).Max(static color => color.Value) / pixels.Length;
        Assert.True(share < 0.4, $"One colour fills {share:P0} of {file}");
    }

    [DllImport("libGL.so.1")]
    private static extern uint glGetError();
}
