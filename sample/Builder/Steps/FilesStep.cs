using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

namespace Sample.Builder;

/// <summary>
/// Packs the scripts into the archive that a first start installs, and copies sample/Files as it is.
/// In its XML files "{version}" and "{archive}" stand for the version and the name of that archive.
/// </summary>
public sealed class FilesStep : IBuildStep
{
    private const string ScriptList = "luacfg_res.ini";
    private const string ClientSettings = "Files/config.xml";

    public void Run(BuildContext build)
    {
        var (version, archive) = PackArchive(build);
        foreach (var file in SourceFile.Find(build.Sample, "Files"))
        {
            var bytes = file.ReadBytes();
            if (file.Extension == ".xml")
                bytes = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(bytes).Replace("{version}", version).Replace("{archive}", archive));
            if (file.RelativePath == ClientSettings && build.Settings.Count > 0)
                bytes = Change(build, bytes);
            if (file.RelativePath == ClientSettings)
                CheckKey(build, bytes);
            build.Output.Save(file.RelativePath["Files/".Length..], bytes);
        }
    }

    private static byte[] Change(BuildContext build, byte[] settings)
    {
        var document = XDocument.Parse(Encoding.UTF8.GetString(settings), LoadOptions.PreserveWhitespace);
        foreach (var (name, value) in build.Settings)
        {
            // "SDKConfig.SDKType" is one of the values that stand together
            var part = name.Split('.', 2);
            if (document.Root!.Element(part[0]) is { } setting)
                setting.SetAttributeValue(part.Length > 1 ? part[1] : "Value", value);
            else
                build.Errors.Add($"sample/{ClientSettings}: there is no setting \"{name}\"");
        }
        return Encoding.UTF8.GetBytes(document.ToString(SaveOptions.DisableFormatting));
    }

    /// <summary>With a wrong key the client would refuse every patch, and only say so to players.</summary>
    private static void CheckKey(BuildContext build, byte[] settings)
    {
        var key = XDocument.Parse(Encoding.UTF8.GetString(settings)).Root!.Element("PatchKey")?.Attribute("Value")?.Value ?? "";
        if (key == "")
            return;
        try
        {
            using var signer = ECDsa.Create();
            signer.ImportSubjectPublicKeyInfo(Convert.FromBase64String(key), out _);
        }
        catch (Exception fault) when (fault is FormatException or CryptographicException)
        {
            build.Errors.Add($"sample/{ClientSettings}: \"PatchKey\" is no public key; docs/shipping.md tells how to make one");
        }
    }

    /// <summary>The client installs an archive only when its version is higher than the one it has, so a changed one gets the current time.</summary>
    private static (string Version, string Name) PackArchive(BuildContext build)
    {
        var scripts = SourceFile.Find(build.Sample, "Scripts").FindAll(static file => file.Extension == ".lua");
        var content = Archive.Pack([
            new(PathOf(ScriptList), Encoding.UTF8.GetBytes(string.Concat(scripts.Select(static file => NameOf(file) + "\n")))),
            .. scripts.Select(static script => KeyValuePair.Create(PathOf(NameOf(script)), script.ReadBytes())),
        ]);
        var last = Directory.Exists(build.Output.Folder) ? Directory.GetFiles(build.Output.Folder, "base_*.zip").FirstOrDefault() : null;
        var lastVersion = last == null ? 0 : long.Parse(Path.GetFileName(last).Split('_')[1]);
        var isSame = last != null && File.ReadAllBytes(last).AsSpan().SequenceEqual(content);
        var now = (long)(DateTime.UtcNow - new DateTime(2026, 1, 1)).TotalSeconds;
        var version = isSame ? lastVersion : Math.Max(now, lastVersion + 1);
        var name = $"base_{version}_{Math.Max(1, content.Length / 1024)}.zip";
        build.Output.Save(name, content);
        return (version.ToString(), name);
    }

    private static string NameOf(SourceFile script) => script.RelativePath["Scripts/".Length..];

    private static string PathOf(string script) => "Resource/Lua/" + script;
}
