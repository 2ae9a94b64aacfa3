using System.Diagnostics;

namespace Game.Tests;

public sealed class SecondClientTests
{
    [Fact]
    public void A_second_client_on_the_same_data_folder_says_so_and_ends()
    {
        using var folders = new DataFolders();
        using var first = new FileStream(Folders.Persistent + ".lock", FileMode.Create, FileAccess.Write, FileShare.None);
        var start = new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location]) { RedirectStandardError = true };
        start.Environment["CLIENT_DATA_FOLDER"] = Folders.Persistent;

        using var second = Process.Start(start)!;
        if (!second.WaitForExit(TimeSpan.FromSeconds(30)))
            second.Kill();

        Assert.Contains("Another client is running", second.StandardError.ReadToEnd());
        Assert.Equal(1, second.ExitCode);
    }
}
