/*
 * Exercises the file helpers, the log and the web loader on temporary data folders, to pin down
 * which paths they accept and what they do to existing files. DataFolders supplies a writable and
 * a packaged folder plus a place outside both, and is disposed after each test. The last two tests
 * cover clearing all stored data, which must refuse to run when the player's home directory would
 * be hit.
 */
using System.Text;

namespace Game.Tests;

public sealed class FileTests : IDisposable
{
    private readonly DataFolders folders = new();

    private string Data => Folders.Persistent;

    public void Dispose() => folders.Dispose();

    [Fact]
    public void Every_file_road_of_scripts_stays_inside_the_data_folders()
    {
        var outside = folders.Outside + "/precious";
        File.WriteAllText(outside, "kept");
        // The path of this link begins with the data folder although its target lies elsewhere, so
        // comparing the text of paths is not enough; links have to be followed.
        Directory.CreateSymbolicLink(Data + "/link", folders.Outside);
        Directory.CreateDirectory(folders.Outside + "/data-more");
        // The packaged folder may be read but not changed: deleting this file has to fail, while
        // loading it by URL at the end succeeds.
        File.WriteAllText(Folders.Packaged + "/read-only", "kept");

        // Reads, writes, deletes, copies, logs, URLs and uploads each check paths for themselves,
        // so a new way to reach a file belongs in this list. Two of the log calls get out by the
        // folder and by the name of a system.
        Action[] roads =
        [
            () => FileHelp.ReadAllText(outside, "utf-8"),
            () => FileHelp.ReadAllBytes(Data + "/../precious"),
            () => FileHelp.Exists(Data + "/link/precious"),
            () => FileHelp.WriteAllBytes(folders.Outside + "/data-more/new", []),
            () => FileHelp.Delete(Folders.Packaged + "/read-only"),
            () => FileHelp.DirDelete(folders.Outside, true),
            () => FileHelper.MoveFile(outside, Data + "/taken"),
            () => FileHelper.CopyDirectory(folders.Outside, Data + "/copy"),
            () => Log.ReadLogMsg(outside),
            () => Log.WriteLogMsg(outside, "more"),
            () => Log.Init(folders.Outside, "", "Default", 0, 0, LogLevel.DEBUG, (int)LogOutdevice.eLocal),
            () => Log.Init(Data, "", "Default+../../../precious", 0, 0, LogLevel.DEBUG, (int)LogOutdevice.eLocal),
            () => WWWHelper.Create("file://" + outside),
            () => WWWHelper.Create(Folders.PersistentUrl + "/link/precious"),
            () => WWWHelper.Create(outside),
            () => new WebForm().Post(outside),
        ];

        Assert.All(roads, road => Assert.Throws<UnauthorizedAccessException>(road));
        // The unchanged text shows that the calls were refused before they wrote, not after.
        Assert.Equal("kept", File.ReadAllText(outside));
        Assert.Equal("kept", WWWHelper.Create(Folders.PackagedUrl + "/read-only").Text);
    }

    [Fact]
    public void A_copied_folder_replaces_files_of_the_same_name_and_leaves_the_rest()
    {
        // The folder's own name comes back below it.
        FileHelp.DirCreate(Data + "/a/a/a");
        FileHelp.WriteAllText(Data + "/a/a/a/deep", "deep", "utf-8");
        FileHelp.WriteAllText(Data + "/a/same", "new", "utf-8");
        FileHelp.DirCreate(Data + "/b");
        FileHelp.WriteAllText(Data + "/b/same", "old", "utf-8");
        FileHelp.WriteAllText(Data + "/b/other", "other", "utf-8");

        FileHelper.CopyDirectory(Data + "/a", Data + "/b");
        // A missing source is no error, and no empty target folder is made for it.
        FileHelper.CopyDirectory(Data + "/missing", Data + "/c");

        Assert.Equal("deep", FileHelp.ReadAllText(Data + "/b/a/a/deep", "utf-8"));
        Assert.Equal("new", FileHelp.ReadAllText(Data + "/b/same", "utf-8"));
        Assert.Equal("other", FileHelp.ReadAllText(Data + "/b/other", "utf-8"));
        Assert.False(FileHelp.DirExists(Data + "/c"));
    }

    [Fact]
    public void A_moved_file_makes_its_folder_and_replaces_what_was_there()
    {
        FileHelp.WriteAllText(Data + "/one", "one", "utf-8");
        FileHelp.WriteAllText(Data + "/two", "two", "utf-8");
        // The folder "new" does not exist yet, so the move has to create it; the second move then
        // finds a file in its way and replaces it.
        FileHelper.MoveFile(Data + "/one", Data + "/new/place");
        FileHelper.MoveFile(Data + "/two", Data + "/new/place");
        Assert.Equal("two", FileHelp.ReadAllText(Data + "/new/place", "utf-8"));
        Assert.False(FileHelp.Exists(Data + "/one"));
    }

    [Fact]
    public void Texts_are_written_in_the_named_encoding()
    {
        FileHelp.WriteAllText(Data + "/text", "中a", "gb2312");
        // In GB2312 the Chinese character takes the two bytes D6 D0 and the letter one, 61.
        Assert.Equal([0xD6, 0xD0, 0x61], File.ReadAllBytes(Data + "/text"));
        Assert.Equal("中a", FileHelp.ReadAllText(Data + "/text", "gb2312"));
        FileHelp.WriteAllText(Data + "/text", "中", "utf-8");
        // GetBytes gives no byte order mark, so the file must not start with one either.
        Assert.Equal(Encoding.UTF8.GetBytes("中"), File.ReadAllBytes(Data + "/text"));
    }

    [Fact]
    public void Clearing_removes_all_that_the_client_has_stored()
    {
        File.WriteAllText(Data + "/patch", "");
        MemoryHelper.ClearPrivateContent();
        // Listing the entries would throw if the folder were gone, so it has to remain, only
        // empty.
        Assert.Empty(Directory.GetFileSystemEntries(Data));
    }

    /// <summary>
    /// The home is in turn the data folder itself, the same with a trailing slash, a folder within
    /// it, and a link from outside that leads back to it. Each time, clearing would delete the home
    /// or part of it.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("/")]
    [InlineData("/players/mira")]
    [InlineData("/../link")]
    public void Clearing_never_touches_a_players_home(string belowData)
    {
        // The variable belongs to the whole process, so it is put back even when a check fails.
        var home = Environment.GetEnvironmentVariable("HOME");
        try
        {
            Directory.CreateDirectory(Data + "/players/mira");
            Directory.CreateSymbolicLink(folders.Outside + "/link", Data);
            File.WriteAllText(Data + "/mine", "");
            Environment.SetEnvironmentVariable("HOME", Data + belowData);
            Assert.Throws<InvalidOperationException>(MemoryHelper.ClearPrivateContent);
            // The refusal must come before the first deletion, not halfway through.
            Assert.True(File.Exists(Data + "/mine"));
        }
        finally
        {
            Environment.SetEnvironmentVariable("HOME", home);
        }
    }
}
