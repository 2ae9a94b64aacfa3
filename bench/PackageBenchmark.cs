/*
 * Compares loading 100 text assets from a package with reading the same texts from a zip archive,
 * then measures the frame in which assets loaded in the background arrive. Run writes both files
 * into a temporary folder, times each through Measure, steps the host for the background load and
 * deletes the folder at the end.
 */
using System.Diagnostics;
using System.IO.Compression;
using System.Text;

namespace Bench;

/// <summary>Loading a package of 50 MB with all its assets; beside it a zip archive of the same content.</summary>
public sealed class PackageBenchmark : IBenchmark
{
    private const int Files = 100;
    private const int Rounds = 10;

    public string Name => "package";

    public void Run()
    {
        Host.StartHeadless();
        var folder = Directory.CreateTempSubdirectory().FullName;
        var (package, archive) = (Path.Combine(folder, "big.asset"), Path.Combine(folder, "big.zip"));
        // The fixed seed gives the same texts in each run.
        var random = new Random(1);
        var writer = new PackageWriter("big");
        using (var zip = ZipFile.Open(archive, ZipArchiveMode.Create))
        {
            for (var i = 0; i < Files; i++)
            {
                // Text that hardly compresses, as pictures and sounds do.
                var text = string.Create(512 * 1024, random, static (letters, random) =>
                {
                    // The upper bound is excluded, so letters run from 1 to 127 and take one byte
                    // each in UTF-8: 512 KB for a text, 50 MB for all.
                    for (var at = 0; at < letters.Length; at++)
                        letters[at] = (char)random.Next(1, 128);
                });
                writer.Add($"text{i}", new TextAsset(text));
                // The stream closes at the end of each pass, as an archive being created allows
                // only one open entry at a time.
                using var stream = zip.CreateEntry($"text{i}").Open();
                stream.Write(Encoding.UTF8.GetBytes(text));
            }
        }
        writer.Save(package);
        Console.WriteLine($"{new FileInfo(package).Length >> 20} MB in {Files} assets");

        Measure("open and make all assets", () =>
        {
            var open = Package.Open(package);
            // The count also makes sure that a load which drops assets can't pass for a fast one.
            if (open.GetAll().Count != Files)
                throw new InvalidDataException("assets are missing");
            open.Unload(true);
        });
        Measure("the same from a zip archive", () =>
        {
            using var zip = ZipFile.OpenRead(archive);
            foreach (var entry in zip.Entries)
            {
                using var reader = new StreamReader(entry.Open());
                reader.ReadToEnd();
            }
        });

        var load = Package.OpenAsync(package);
        // The package is there to be used only once the load is done.
        Host.StepUntil(() => load.Done);
        var assets = load.Package!.GetAllAsync();
        var frame = TimeSpan.Zero;
        while (!assets.Done)
        {
            // Wait outside the frame, so that only the frame's own work is measured.
            SpinWait.SpinUntil(static () => RealWork.Count == 0);
            var watch = Stopwatch.StartNew();
            Host.Step();
            // Overwritten in each pass, so what remains is the last frame, after which the assets
            // were done.
            frame = watch.Elapsed;
        }
        Console.WriteLine($"in the background: the frame that takes over {assets.Assets.Count} assets lasts {frame.TotalMilliseconds:F2} ms");
        Directory.Delete(folder, true);
        Host.Reset();
    }

    private static void Measure(string what, Action load)
    {
        // One load goes untimed, so that JIT compiling and the first read of the file stay out of
        // the average of ten.
        load();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Rounds; i++)
            load();
        Console.WriteLine($"{what}: {watch.Elapsed.TotalMilliseconds / Rounds:F0} ms");
    }
}
