/*
 * Checks how archives are unpacked into the client's folder, both through direct calls and through
 * Lua scripts. The constructor points the static callbacks of Decompression at this instance, so
 * reports collect in told and the latest progress value in progress. Pack writes an archive,
 * Unpack starts the work and steps the host until it is idle, and then the files and reports are
 * compared.
 */
using System.IO.Compression;

namespace Game.Tests;

public sealed class DecompressionTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly List<string> told = [];
    private float progress;

    public DecompressionTests()
    {
        Decompression.m_Start = () => told.Add("start");
        Decompression.m_Progress = value => progress = value;
        Decompression.m_Complete = () => told.Add("complete");
        // Only the text before the first carriage return is kept, so an expected value need not
        // contain the rest of a longer error.
        Decompression.m_Error = error => told.Add("error " + error.Split('\r')[0]);
    }

    private static string At(string name) => Folders.Persistent + "/" + name;

    public void Dispose() => folders.Dispose();

    /// <summary>
    /// Only known.txt depends on the flag. The new file and the empty folder must appear in both
    /// cases, and progress must end at 1.
    /// </summary>
    [Theory]
    [InlineData(true, "new")]
    [InlineData(false, "old")]
    public void Existing_files_are_replaced_only_when_asked(bool replaces, string text)
    {
        Directory.CreateDirectory(At("out/deep"));
        File.WriteAllText(At("out/deep/known.txt"), "old");
        Pack("archive.zip", ("deep/known.txt", "new"), ("deep/empty/", ""), ("fresh.txt", "fresh"));
        Unpack("archive.zip", replaces);
        Assert.Equal(["start", "complete"], told);
        Assert.Equal(
            (text, "fresh", true, 1f),
            (File.ReadAllText(At("out/deep/known.txt")), File.ReadAllText(At("out/fresh.txt")), Directory.Exists(At("out/deep/empty")), progress));
    }

    /// <summary>
    /// The second content begins with the four bytes that open a zip entry, so it gets past the
    /// format message and fails while being read as a zip. The error must be the last report in
    /// both cases.
    /// </summary>
    [Theory]
    [InlineData("words", "error 解压包格式不对")]
    [InlineData("PK\u0003\u0004 and then nothing of a zip", "error System.IO.InvalidDataException")]
    public void A_broken_archive_is_reported_and_never_complete(string content, string expected)
    {
        File.WriteAllText(At("archive.zip"), content);
        Unpack("archive.zip", true);
        Assert.StartsWith(expected, told[^1]);
        Assert.DoesNotContain("complete", told);
        Assert.False(Decompression.IsBusy);
    }

    [Fact]
    public void A_second_archive_takes_the_place_of_the_first()
    {
        // Forty million characters keep the first archive busy long enough for the second request
        // to arrive while it is being unpacked. Two starts may then give only one "complete".
        Pack("first.zip", ("first.txt", new string('x', 40_000_000)));
        Pack("second.zip", ("second.txt", "here"));
        Decompression.UnpackFiles(At("first.zip"), At("out"), true);
        Unpack("second.zip", true);
        Assert.Single(told, "complete");
        Assert.True(File.Exists(At("out/second.txt")));
    }

    /// <summary>
    /// The worker started by the script unpacks its file in both cases but brings no "complete" of
    /// its own. The one that is expected belongs to the UnpackFiles call made before it.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_worker_alone_is_heard_of_only_by_who_waits_for_an_archive(bool isAwaited, int ends)
    {
        Pack("first.zip", ("first.txt", "first"));
        Pack("second.zip", ("second.txt", "here"));
        if (isAwaited)
            Decompression.UnpackFiles(At("first.zip"), At("out"), true);
        RunScript($"Decompression.UnpackFilesThread('{At("second.zip")}', '{At("out")}')");
        Assert.True(Host.StepUntil(() => !Decompression.IsBusy));
        Assert.Equal(("here", ends), (File.ReadAllText(At("out/second.txt")), told.Count(static word => word == "complete")));
    }

    /// <summary>
    /// The four cases put the outside path once in the place of the archive and once in the place
    /// of the target, for both entry points, so a check on one argument alone would not pass.
    /// </summary>
    [Theory]
    [InlineData("UnpackFiles(inside, outside, true)")]
    [InlineData("UnpackFiles(outside, inside, true)")]
    [InlineData("UnpackFilesThread(inside, outside)")]
    [InlineData("UnpackFilesThread(outside, inside)")]
    public void Scripts_cannot_unpack_outside_the_clients_folders(string call)
    {
        var script = $"local inside, outside = '{At("here")}', '{folders.Outside}/elsewhere' Decompression.{call}";
        Assert.Contains("lies outside", Assert.Throws<LuaScriptException>(() => RunScript(script)).Message);
    }

    private static void RunScript(string script) => LuaScriptMgr.Instance.lua.Run($"import 'Decompression' {script}");

    private void Unpack(string archive, bool replaces)
    {
        Decompression.UnpackFiles(At(archive), At("out"), replaces);
        Assert.True(Host.StepUntil(() => !Decompression.IsBusy));
        // One more frame after the work is idle lets a report that comes a frame later reach told
        // before the asserts.
        Host.Step();
    }

    /// <summary>
    /// A name that ends in a slash, such as "deep/empty/", becomes a folder entry. The archive is
    /// complete only once it is disposed, which happens on return.
    /// </summary>
    private static void Pack(string archive, params (string Name, string Text)[] entries)
    {
        using var zip = ZipFile.Open(At(archive), ZipArchiveMode.Create);
        foreach (var (name, text) in entries)
        {
            // The writer is disposed in each pass, because an archive in create mode allows just
            // one open entry at a time.
            using var entry = new StreamWriter(zip.CreateEntry(name, CompressionLevel.Fastest).Open());
            entry.Write(text);
        }
    }
}
