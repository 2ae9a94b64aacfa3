/*
 * Times rays cast straight down in two situations. The first is a dense grid of rays over a town
 * that stands still, with time, hits and allocated bytes reported. The second moves the walkers
 * before each ray, which shows what a cast costs after colliders have changed place.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>Rays down onto a town, as its walk grid is baked: hilly ground of one mesh, houses, and walkers on the move.</summary>
public sealed class RayBenchmark : IBenchmark
{
    private const int Side = 200;
    private const int Houses = 2000;
    private const int Walkers = 60;

    public string Name => "rays";

    public void Run()
    {
        Host.StartHeadless();
        // A fixed seed gives the same town in each run. Place draws from it, so adding or
        // reordering calls changes what is measured.
        var chance = new Random(3);
        var ground = new SceneObject("Ground").AddComponent<MeshCollider>();
        ground.Mesh = Hills();
        for (var i = 0; i < Houses; i++)
            new SceneObject("House") { Position = Place(), EulerAngles = new Vector3(0, i * 7, 0) }.AddComponent<BoxCollider>().Size = new Vector3(2, 5, 2);
        var walkers = new List<SceneObject>();
        for (var i = 0; i < Walkers; i++)
        {
            walkers.Add(new SceneObject("Walker") { Position = Place() });
            walkers[i].AddComponent<CapsuleCollider>();
        }
        // An untimed cast keeps work that is done only once, such as compiling, out of the first
        // measurement.
        Physics.Cast(new Ray(Place(), -Vector3.Up), out _);

        var watch = Stopwatch.StartNew();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var hits = 0;
        const int rays = 400_000;
        // The rays form a grid 632 wide with steps of 0.3, which reaches to about 189.6 and so
        // stays on the ground of 200. Ray 1000 is column 368 of row 1, at x 110.4 and z 0.3.
        for (var i = 0; i < rays; i++)
            hits += Physics.Cast(new Ray(new Vector3(i % 632 * 0.3f, 4444, i / 632 * 0.3f), -Vector3.Up), out _) ? 1 : 0;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Console.WriteLine($"{rays} rays down onto {ground.Mesh.TriangleCount} triangles and {Houses} houses: "
            + $"{watch.ElapsedMilliseconds} ms, {hits} hits, {bytes} bytes");

        watch.Reset();
        for (var i = 0; i < 60; i++)
        {
            foreach (var walker in walkers)
                walker.Position += new Vector3(0.01f, 0, 0);
            var ray = new Ray(Place() + Vector3.Up * 50, -Vector3.Up);
            // The watch runs only during the cast and adds up over the rounds, leaving out the
            // moving of walkers.
            watch.Start();
            Physics.Cast(ray, out _);
            watch.Stop();
        }
        Console.WriteLine($"60 rays between moves of {Walkers} walkers: {watch.Elapsed.TotalMilliseconds:F2} ms");

        Vector3 Place() => new(chance.NextSingle() * Side, 2, chance.NextSingle() * Side);
    }

    private static Engine.Mesh Hills()
    {
        // 200 squares along a side need 201 points, which makes 40,401 vertices and 80,000
        // triangles.
        const int rows = Side + 1;
        var vertices = new Vector3[rows * rows];
        var triangles = new List<int>();
        for (var i = 0; i < vertices.Length; i++)
        {
            vertices[i] = new Vector3(i % rows, MathF.Sin(i % rows * 0.1f) + MathF.Cos(i / rows * 0.13f), i / rows);
            // Points in the last column and row start no square. Point 0 gives the triangles 0,
            // 201, 1 and 1, 201, 202, both wound so that they face up.
            if (i % rows < Side && i / rows < Side)
                triangles.AddRange([i, i + rows, i + 1, i + 1, i + rows, i + rows + 1]);
        }
        return new Engine.Mesh { Vertices = vertices, Triangles = [.. triangles] };
    }
}
