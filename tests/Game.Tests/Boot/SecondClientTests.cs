using System.Diagnostics;
using System.Net.Sockets;

namespace Game.Tests;

public sealed class SecondClientTests
{
    /// <summary>
    /// It is in use by another client, leads through a file, or holds settings that can't be read. Somebody else's file there is no
    /// reason: the last one lacks only a display.
    /// </summary>
    [Theory]
    [InlineData("", "Another client is running")]
    [InlineData(".lock/data", "CLIENT_DATA_FOLDER names another one")]
    [InlineData("2", "systemSetting.xml")]
    [InlineData("3", "No window can be opened")]
    public void A_client_that_can_t_have_its_data_folder_says_so_and_ends(string further, string reason)
    {
        using var folders = new DataFolders();
        using var first = new FileStream(Folders.Persistent + ".lock", FileMode.Create, FileAccess.Write, FileShare.None);
        // Nobody can open a socket as a file, not even who may read everything.
        using var unreadable = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        Directory.CreateDirectory(Folders.Persistent + "2");
        unreadable.Bind(new UnixDomainSocketEndPoint(Folders.Persistent + "2/systemSetting.xml"));
        Directory.CreateDirectory(Folders.Persistent + "3");
        File.CreateSymbolicLink(Folders.Persistent + "3/notes.xml", Folders.Persistent + "2/systemSetting.xml");
        var start = new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location]) { RedirectStandardError = true };
        start.Environment["CLIENT_DATA_FOLDER"] = Folders.Persistent + further;
        // With a display it would show the reason there until somebody closes the window.
        start.Environment.Remove("DISPLAY");

        using var second = Process.Start(start)!;
        if (!second.WaitForExit(TimeSpan.FromSeconds(30)))
            second.Kill();

        Assert.Contains(reason, second.StandardError.ReadToEnd());
        Assert.Equal(1, second.ExitCode);
    }
}
