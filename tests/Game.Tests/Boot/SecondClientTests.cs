using System.Diagnostics;

namespace Game.Tests;

public sealed class SecondClientTests
{
    /// <summary>It is in use by another client, or leads through a file.</summary>
    [Theory]
    [InlineData("", "Another client is running")]
    [InlineData(".lock/data", "CLIENT_DATA_FOLDER names another one")]
    public void A_client_that_can_t_have_its_data_folder_says_so_and_ends(string further, string reason)
    {
        using var folders = new DataFolders();
        using var first = new FileStream(Folders.Persistent + ".lock", FileMode.Create, FileAccess.Write, FileShare.None);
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
