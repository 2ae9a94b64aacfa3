/*
 * Opens packages built in memory or in a temporary file and checks references between them,
 * unloading, background loading, damage and scenes. Texts builds packages of text assets, while
 * OpenReader builds one whose template needs an asset from another package. Log messages are
 * gathered through a static event, so the constructor subscribes and Dispose unsubscribes around
 * each test. Open packages are found by name through shared state, so the order in which they are
 * opened and unloaded matters.
 */
using System.Collections;

namespace Engine.Tests;

public sealed class PackageTests : IDisposable
{
    /// <summary>
    /// Holds one reference that leads into another package and one that leads back to the template
    /// itself, both filled from the template text in OpenReader.
    /// </summary>
    public sealed class Reader : Component
    {
        [Stored] public TextAsset? text;
        [Stored] public SceneObject? cell;
    }

    private readonly List<string> log = [];

    public PackageTests()
    {
        Host.StartHeadless();
        EngineLog.Received += Note;
    }

    public void Dispose() => EngineLog.Received -= Note;

    private void Note(string message, string stack, LogKind kind) => log.Add(message);

    /// <summary>
    /// The first name given becomes the package's Main. The package argument is the name written
    /// into the bytes, by which other packages refer to it.
    /// </summary>
    private static byte[] Texts(string package, params string[] names)
    {
        var writer = new PackageWriter(package);
        foreach (var name in names)
            writer.Add(name, new TextAsset($"text of {name} {new string('.', 200)}"));
        return writer.ToArray();
    }

    private static Package OpenReader()
    {
        // These entries let the compiler find the names Texts/a and Me. The template that is
        // compiled is the text handed to Pack.
        var sources = new TestSources { Assets = { ["Texts/a"] = typeof(TextAsset) }, Templates = { ["Me"] = "" } };
        // The locate function decides where a reference leads: Me stays in this package, and
        // anything else becomes asset 'a' of package shared/1.
        var writer = sources.Pack("panel", "Me", "Me\n  [Reader] text: Texts/a, cell: @Me\n",
            source => source == "Me" ? new("", "Me") : new("shared/1", "a"));
        return Package.Open(writer.ToArray(), "panel");
    }

    [Fact]
    public void References_into_another_package_lead_to_the_object_that_all_share()
    {
        // The shared package has to be open before the reader's, or its reference stays empty.
        // Other packages know it as shared/1, the name in its bytes, not by the label "shared"
        // given here.
        var shared = Package.Open(Texts("shared/1", "b", "a"), "shared");
        var template = (SceneObject)OpenReader().Main!;
        var reader = template.Clone().GetComponent<Reader>()!;

        Assert.Same(shared.Get<TextAsset>("a"), reader.text);
        Assert.Same(template, template.GetComponent<Reader>()!.cell);
        Assert.Equal("b", ((TextAsset)shared.Main!).Name);

        shared.Unload(destroyObjects: true);
        // The field still holds the destroyed object; Alive is what turns it into null.
        Assert.Null(reader.text.Alive());
        Assert.Null(Package.Find("shared/1"));
    }

    [Fact]
    public void A_missing_package_leaves_the_reference_empty_and_says_so()
    {
        Assert.Null(((SceneObject)OpenReader().Main!).GetComponent<Reader>()!.text);
        Assert.Contains("'Me' of package panel needs 'a' of package shared/1, which is not loaded", log);
    }

    [Fact]
    public void Objects_outlive_a_package_that_is_closed_without_them()
    {
        var package = Package.Open(Texts("p", "a"), "p");
        var text = package.Get<TextAsset>("a");
        package.Unload(destroyObjects: false);
        Assert.NotNull(text.Alive());
    }

    [Fact]
    public void Opening_and_reading_in_the_background_ends_on_the_main_thread()
    {
        var path = Path.GetTempFileName();
        File.WriteAllBytes(path, Texts("p", "a", "b", "c"));
        AssetsLoad? assets = null;
        PackageLoad? missing = null;
        PackageLoad? sealedUp = null;

        // Runs as a routine: each yield waits until that load is done, so the four loads follow
        // one another and the later asserts can read their results.
        IEnumerator Load()
        {
            var load = Package.OpenAsync(path);
            yield return load;
            assets = load.Package!.GetAllAsync();
            yield return assets;
            missing = Package.OpenAsync(path + ".not");
            yield return missing;
            // What the function throws doesn't escape into the routine; its message ends up in the
            // load's Error.
            sealedUp = Package.OpenAsync(path, _ => throw new FormatException("no key fits"));
            yield return sealedUp;
        }

        var routine = Routines.Run.Start(Load());
        // sealedUp stays null until the routine reaches its last load, hence the fallback to false
        // while stepping.
        Assert.True(Host.StepUntil(() => sealedUp?.Done ?? false));
        // Tests count frames: on their clock a slow disk takes no more of them than a fast one.
        var slow = Package.OpenAsync(path, static _ =>
        {
            // The sleep takes far longer than a step needs, so Done after a single step shows that
            // the host waited for the background work.
            Thread.Sleep(50);
            throw new FormatException("at last");
        });
        Host.Step();
        Assert.True(slow.Done);
        File.Delete(path);
        Assert.Equal(["a", "b", "c"], assets!.Assets.Select(asset => ((TextAsset)asset).Name));
        Assert.StartsWith($"Package {path}.not can't be opened: Could not find file", missing!.Error);
        Assert.Equal($"Package {path} can't be opened: no key fits", sealedUp!.Error);
    }

    [Fact]
    public void What_nothing_uses_is_let_go_and_made_anew_when_asked_for()
    {
        var package = Package.Open(Texts("p", "kept", "dropped"), "p");
        var kept = package.Get<TextAsset>("kept");
        // Only a weak reference comes back, so nothing in this method keeps "dropped" alive when
        // unused assets are let go.
        var dropped = HoldWeakly(package);
        Package.UnloadUnused();
        Assert.False(dropped.IsAlive);
        // This use also keeps the local reachable during UnloadUnused; without it the collector
        // could take "kept" as well.
        Assert.Same(kept, package.Get<TextAsset>("kept"));
        Assert.StartsWith("text of dropped", package.Get<TextAsset>("dropped")!.Text);

        // Inlined, the helper could leave a strong reference in the caller's frame, and the asset
        // would then survive the collection.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference HoldWeakly(Package package) => new(package.Get<TextAsset>("dropped"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_damage_gives_one_message_and_no_crash(bool inBackground)
    {
        var whole = Texts("p", "a", "b");
        // Flips one bit in every third byte, each time on a fresh copy, so a round tests a single
        // damage.
        for (var i = 0; i < whole.Length; i += 3)
        {
            log.Clear();
            var damaged = (byte[])whole.Clone();
            damaged[i] ^= 0x40;
            // Two outcomes pass: the package opens with one of its two assets left and one message
            // logged, or opening fails with InvalidDataException. Any other exception fails the
            // test.
            try
            {
                var package = Open(damaged);
                Assert.Single(package.GetAll());
                Assert.StartsWith("Asset '", Assert.Single(log));
            }
            catch (InvalidDataException fault)
            {
                Assert.StartsWith("Package damaged.asset can't be opened: it", fault.Message);
            }
        }
        Assert.Throws<InvalidDataException>(() => Package.Open(whole[..^1], "short"));
        Assert.Throws<InvalidDataException>(() => Package.Open([], "empty"));

        Package Open(byte[] damaged)
        {
            if (!inBackground)
                return Package.Open(damaged, "damaged.asset");
            var load = Package.OpenAsync(damaged, "damaged.asset");
            Assert.True(Host.StepUntil(() => load.Done));
            // Turns the error of a background load into the exception that direct opening throws,
            // so both runs share the same checks.
            return load.Package ?? throw new InvalidDataException(load.Error);
        }
    }

    [Fact]
    public void A_scene_can_be_loaded_by_name_while_its_package_is_open()
    {
        var sources = new TestSources();
        // A scene may have several roots, here CJ and Lamp. It is packed as Scene/town but loaded
        // as plain "town".
        var package = Package.Open(sources.Pack("Scene/town", "town", "CJ\n  Colliders\nLamp\n", isScene: true).ToArray(), "town");
        Assert.True(Scenes.Load("town"));
        Assert.Equal("Colliders", SceneObject.FindActive("CJ/Colliders")?.Name);
        Assert.NotNull(SceneObject.FindActive("Lamp"));

        package.Unload(destroyObjects: true);
        // Objects of a loaded scene belong to the world, so they outlive even an unload that
        // destroys the package's own; only loading by name ends.
        Assert.NotNull(SceneObject.FindActive("Lamp"));
        Assert.False(Scenes.Load("town"));
    }
}
