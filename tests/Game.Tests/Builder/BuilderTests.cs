/*
 * Builds a tiny sample world in a temporary folder and reads the result back as a client would.
 * The constructor writes sources that build without a fault. Each test then changes some of them
 * with Add, runs the builder again and compares packages, lists and error messages. The output
 * folder is kept between the runs of a test, because much of what is tested is what a later run
 * leaves alone, replaces or removes. Code that makes assets is left out except where PosterMaker
 * stands in for it.
 */
using System.Text;
using System.Xml.Linq;
using Sample.Builder;

namespace Game.Tests;

public sealed class BuilderTests : IDisposable
{
    public sealed class Poster : Component
    {
        /// <summary>
        /// The templates below set this field by its name, which is also what the message about
        /// 'txet' suggests.
        /// </summary>
        [Stored] public TextAsset? text;
    }

    private readonly string root = Directory.CreateTempSubdirectory().FullName;

    public BuilderTests()
    {
        Host.StartHeadless();
        // The two texts differ in who uses them. Both Red and Blue refer to common, so it goes
        // into a shared package, while own is used by no template but Blue and can be packed with
        // it.
        Add("Art/Texts/common.txt", "for all");
        Add("Art/Texts/own.txt", "for one");
        Add("Templates/Red.template", "Red\n  [Poster] text: Art/Texts/common\n");
        Add("Templates/Blue.template", "Blue\n  [Poster] text: Art/Texts/common\n  Own\n    [Poster] text: Art/Texts/own\n");
        Add("Templates/Icons.template", "Icons\n  [SpriteAtlas]\n    sprites:\n      - name: star\n      - name: \"17\"\n");
        Add("Templates/Sign.template", "Sign\n  [Sprite] atlas: Templates/Icons, spriteName: star\n");
        Add("Templates/town.scene", "CJ\n");
        Add("Builtin/ZLanguage/CN/UpdateContent.xml", "<Config />");
        Add("Scripts/Start.lua", "");
        Add("Files/config.xml", "<Config><ResVer Value=\"{version}\" /><ZipName Value=\"{archive}\" /></Config>");
        // Red is listed under two ids, Blue is encrypted because of the word keyed, and the scene
        // belongs to a later level. Each of these, and the language and Locked sections, leads to
        // a different place or entry in the output.
        Add("resources.txt", """
            UIPanel
              7   Templates/Red
              8   Templates/Blue   keyed
              9   Templates/Red
            Scene
              70  Templates/town   level 2
            TextAsset
              1   Art/Texts/common
            Language CN
              5   Art/Texts/own
            Locked
              Art/Texts
            """);
    }

    private string Packaged => Path.Combine(root, "out/packaged");

    public void Dispose() => Directory.Delete(root, true);

    private void Add(string path, string text)
    {
        var full = Path.Combine(root, "sample", path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }

    private Build Run(bool succeeds = true)
    {
        // A new Build each time carries nothing over in memory, so whatever a later run knows of
        // an earlier one it has read from the output folder.
        var build = new Build(Path.Combine(root, "sample"), Path.Combine(root, "out")) { Makers = [] };
        Assert.True(build.Run() == succeeds, string.Join('\n', build.Errors));
        return build;
    }

    private XElement ReadList(string name)
    {
        var package = Package.Open(Path.Combine(Packaged, "Resource", name));
        // The text is taken out before the package is unloaded together with its assets.
        var text = ((TextAsset)package.Main!).Text;
        package.Unload(true);
        return XElement.Parse(text);
    }

    [Fact]
    public void The_lists_lead_to_every_package_and_what_it_needs()
    {
        Run();
        var list = ReadList("wwwResource.ab");
        var blue = list.Element("UIPanel")!.Elements("Asset").Single(asset => asset.Attribute("Id")!.Value == "8");
        var depend = blue.Element("Depend")!;
        var shared = $"shared/{depend.Attribute("Name")!.Value}";
        Assert.Equal(("Blue", "1", "1"), (blue.Attribute("Name")!.Value, blue.Attribute("Level")!.Value, depend.Attribute("Islock")!.Value));

        // Keyed packages lie under a digest of file name and key, each byte combined with the key.
        var key = ReadList("encrypted.ab").Element("KUIPanel_Blue")!.Attribute("Key")!.Value;
        // The file name on disk is the lower-case MD5 of "Blue.asset" followed by the key, so the
        // package can't be found without the key from the encrypted list.
        var digest = Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes("Blue.asset" + key)));
        var bytes = File.ReadAllBytes(Path.Combine(Packaged, "Resource/UIPanel", digest));
        // The key repeats over the file: with a key of 4 characters, byte 5 is combined with
        // character 1. Applying the same XOR a second time gives back the plain bytes.
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] ^= (byte)key[i % key.Length];

        // Opened before the panel, whose text refers into this package.
        var common = Package.Open(Path.Combine(Packaged, "Resource", shared + ".asset"));
        var panel = (SceneObject)Package.Open(bytes, "Blue").Main!;
        Assert.Equal("for all", panel.GetComponent<Poster>()!.text!.Text);
        Assert.Equal("for one", panel.Find("Own")!.GetComponent<Poster>()!.text!.Text);
        // A source with an id of its own that others use too is the same object either way.
        var listed = Package.Open(Path.Combine(Packaged, "Resource/TextAsset/common.asset"));
        Assert.Same(common.Main, listed.Main);

        // Ids 7 and 9 name the same template, and both keep an entry of their own.
        Assert.Equal(["7", "8", "9"], list.Element("UIPanel")!.Elements("Asset").Select(asset => asset.Attribute("Id")!.Value));
        // A resource with a level is put among the downloads, from where a client fetches it
        // later.
        Assert.True(File.Exists(Path.Combine(root, "out/downloads/patch/fenbao/android/Resource/Scene/town.asset")));
        Assert.Equal("own", ReadList("zlanguage/CN/wwwStrResource.ab").Element("Lan")!.Element("Asset")!.Attribute("Name")!.Value);
        var own = Package.Open(Path.Combine(Packaged, "Resource/zlanguage/CN/lan/own.asset"));
        Assert.Equal("for one", ((TextAsset)own.Main!).Text);

        // Built-in files are found by their exact path: the spelling with a small z gives null.
        Folders.Packaged = Packaged;
        Assert.Equal("<Config />", Builtin.Text("ZLanguage/CN/UpdateContent"));
        Assert.Null(Builtin.Text("zlanguage/CN/UpdateContent"));
    }

    [Fact]
    public void Only_what_changed_is_written_and_a_changed_script_makes_a_newer_archive()
    {
        Run();
        // With no source changed, the second run must report that there was nothing to do.
        Assert.Equal("The sample world is up to date", Run().Summary);
        var archive = Directory.GetFiles(Packaged, "base_*.zip").Single();
        // The name of the archive has to stand in config.xml, where it replaces {archive}; a
        // client couldn't tell otherwise which one belongs to this build.
        Assert.Contains(Path.GetFileName(archive), File.ReadAllText(Path.Combine(Packaged, "config.xml")));

        Add("Templates/Red.template", "Red\n");
        File.Delete(Path.Combine(root, "sample/Templates/Blue.template"));
        Add("resources.txt", "UIPanel\n  7 Templates/Red\n");
        Run();
        // The encrypted package of Blue lay in this folder too, under its digest. It has to go
        // once the resource list no longer names it.
        Assert.Equal(["Red.asset"], Directory.GetFiles(Path.Combine(Packaged, "Resource/UIPanel")).Select(Path.GetFileName));
        // Templates aren't part of the archive, so it stays until the script changes below.
        Assert.True(File.Exists(archive));

        Add("Scripts/Start.lua", "-- changed");
        Run();
        Assert.False(File.Exists(archive));
    }

    private sealed class PosterMaker : IAssetMaker
    {
        public int Times { get; private set; }

        public IEnumerable<(string Name, Action<Import> Make)> List() => [("Art/Poster", result =>
        {
            // Counts how often the asset is really made. Listing the makers happens in each build
            // and doesn't count.
            Times++;
            result.Add(new TextAsset("painted"), "text");
            // The template refers to the text added just before by its full path, the name of the
            // source followed by the name of the asset.
            result.AddTemplate("poster", "Poster\n  [Poster] text: Art/Poster/text\n");
        })];
    }

    [Fact]
    public void What_code_has_made_is_not_made_again_for_a_changed_file()
    {
        var maker = new PosterMaker();
        string Build(string resources)
        {
            Add("resources.txt", resources);
            var build = new Build(Path.Combine(root, "sample"), Path.Combine(root, "out")) { Makers = [maker] };
            Assert.True(build.Run(), string.Join('\n', build.Errors));
            var poster = (SceneObject)Package.Open(File.ReadAllBytes(Path.Combine(Packaged, "Resource/UIPanel/Poster.asset")), "Poster").Main!;
            return poster.GetComponent<Poster>()!.text!.Text;
        }

        Assert.Equal("painted", Build("UIPanel\n  1 Art/Poster\n"));
        // The resource list has changed but the maker hasn't, so the poster must come from what
        // the first build kept, and the count stays at 1.
        Assert.Equal("painted", Build("UIPanel\n  1 Art/Poster\n  2 Templates/Red\n"));
        Assert.Equal(1, maker.Times);

        // A damaged record of what was made must lead to making it again, not to a failed build.
        File.WriteAllText(Path.Combine(root, "out/.made"), "damaged");
        Assert.Equal("painted", Build("UIPanel\n  1 Art/Poster\n"));
        Assert.Equal(2, maker.Times);
    }

    [Theory]
    [InlineData("Templates/Red.template", "Red\n  [Poster] txet: x\n", "sample/Templates/Red.template:2: Poster has no field 'txet'; did you mean 'text'?")]
    [InlineData("Templates/Red.template", "Red\n  like: Templates/Bleu\n", "sample/Templates/Red.template:2: like: there is no template 'Templates/Bleu'; did you mean 'Templates/Blue'?")]
    [InlineData("Templates/Red.template", "Red\n  like: Templates/Red\n", "sample/Templates/Red.template:2: Templates/Red is made like itself")]
    [InlineData("Templates/Red.template", "Red\n  like: Templates/Sign\n  [Sprite] spriteName: strar\n", "sample/Templates/Red.template:3: Templates/Icons has no sprite 'strar'; did you mean 'star'?")]
    [InlineData("Scripts/Features/Bag.lua", "local WON, LOST = 1, 2\nlocal TUNE, LOST = 3, 4", "sample/Scripts/Features/Bag.lua:2: 'LOST' is the name of something else since line 1")]
    [InlineData("Scripts/Features/Bag.lua", "function open()\n  return = 1\nend", "sample/Scripts/Features/Bag.lua:2: unexpected symbol near '='")]
    [InlineData("resources.txt", "UIPanel\n  7 Templates/Rde", "sample/resources.txt:2: there is no source 'Templates/Rde'; did you mean 'Templates/Red'?")]
    [InlineData("resources.txt", "UIPanel\n  7 Templates/Red\n  7 Templates/Blue", "sample/resources.txt:3: UIPanel 7 is already given at sample/resources.txt:2")]
    [InlineData("resources.txt", "Panel\n", "sample/resources.txt:1: there is no kind 'Panel'")]
    [InlineData("Art/Texts/common.txet", "", "sample/Art/Texts/common.txet: no importer reads .txet files")]
    [InlineData("Art/Texts/common.xml", "", "sample/Art/Texts/common.xml: another source already makes an asset 'Art/Texts/common'; rename one of them")]
    [InlineData("Files/config.xml", "<Config><PatchKey Value=\"MFkwEwYH\" /></Config>", "sample/Files/config.xml: \"PatchKey\" is no public key")]
    public void A_fault_stops_the_build_with_file_and_line_and_leaves_the_last_one_whole(string file, string text, string message)
    {
        // The good build comes first, so that there is an output which the failed one could harm.
        Run();
        Add(file, text);
        Assert.StartsWith(message, Run(succeeds: false).Errors[0]);
        Assert.True(File.Exists(Path.Combine(Packaged, "Resource/UIPanel/Red.asset")));
    }

    [Fact]
    public void Faults_of_templates_tables_and_scripts_are_told_together()
    {
        Add("Templates/Red.template", "Red\n  [Postre]\n");
        Add("Tables/Design/CfgNone.txt", "");
        Add("Tables/Texts/README.md", "");
        Add("Scripts/Start.lua", "end");
        var errors = Run(succeeds: false).Errors;
        // One run reports all three faults, in the order templates, scripts, tables. The README
        // among the tables is no fault.
        Assert.Equal(
            ["sample/Templates/Red.template", "sample/Scripts/Start.lua", "sample/Tables/Design/CfgNone.txt"], errors.Select(static error => error.Split(':')[0]));
    }

    [Fact]
    public void A_full_disk_ends_the_build_and_the_next_one_makes_up_for_it()
    {
        Run();
        var panel = Path.Combine(Packaged, "Resource/UIPanel/Red.asset");
        var old = File.ReadAllBytes(panel);
        Add("Templates/Red.template", "Red\n  Changed\n");
        // The builder writes beside the file first; here that place has no room left.
        using var full = new FullDevice(panel + ".new");
        var build = new Build(Path.Combine(root, "sample"), Path.Combine(root, "out")) { Makers = [] };
        // A full disk is no fault of the sources, so it comes out as an exception and not in
        // Errors. The old package stays whole because the new bytes never went into it.
        Assert.StartsWith("No space left on device", Assert.Throws<IOException>(() => build.Run()).Message);
        Assert.Equal(old, File.ReadAllBytes(panel));

        // The broken run must not have recorded Red as written, or this one would skip it.
        Run();
        Assert.NotEqual(old, File.ReadAllBytes(panel));
    }
}
