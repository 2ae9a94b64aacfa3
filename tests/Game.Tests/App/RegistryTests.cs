/*
 * Checks the registries that hand out the game's shared objects. The first test starts this
 * assembly again as a program for each member, where RegistryMembers.Main reads just that one and
 * prints whether it got a value. The other two use the objects of this process, whose state
 * outlasts a test.
 */
using System.Diagnostics;
using System.Reflection;

namespace Game.Tests;

public class RegistryTests
{
    // Nothing until the boot or the main scene sets them.
    private static readonly string[] Late = ["GameInstance.confgis", "GameInstance.strConfgis", "ManagerInstance.logicApp"];

    [Fact]
    public async Task Every_member_can_be_the_first_that_is_read()
    {
        using var folders = new DataFolders();
        var members = RegistryMembers.All.ToList();
        Assert.NotEmpty(members);
        var failures = new System.Collections.Concurrent.ConcurrentBag<string>();
        await Parallel.ForEachAsync(members, new ParallelOptions { MaxDegreeOfParallelism = 4 }, async (member, _) =>
        {
            // Each process gets a data folder named after its member, so those that run at the
            // same time don't share files.
            var answer = await ReadInFreshProcess(member, Path.Combine(folders.Outside, member));
            var wanted = Late.Contains(member) ? "nothing" : "a value";
            if (answer != wanted)
                failures.Add($"{member}: {answer}");
        });
        Assert.Empty(failures);
    }

    [Fact]
    public void Data_of_the_role_completes_the_start_once_unless_a_scene_loads()
    {
        using var folders = new DataFolders();
        var completed = 0;
        GameInstance.signals.engine.InitComplete.AddListener(() => completed++);
        // While a scene loads, setting IsInitData raises nothing. It goes back to false before the
        // second try, and the repeated true at the end must not raise the signal again.
        GameInstance.scene.IsLoading = true;
        GameInstance.IsInitData = true;
        Assert.Equal(0, completed);

        GameInstance.IsInitData = false;
        GameInstance.scene.IsLoading = false;
        GameInstance.IsInitData = true;
        GameInstance.IsInitData = true;
        Assert.Equal(1, completed);
    }

    [Fact]
    public void A_named_signal_is_shared_by_module_and_name()
    {
        var signals = GameInstance.signals;
        Assert.Same(signals.GetSignal("module", "done"), signals.GetSignal("module", "done"));
        Assert.NotSame(signals.GetSignal("module", "done"), signals.GetSignal("other", "done"));

        var set = new BaseSignalSet();
        var typed = set.getSignal<int>("typed");
        // A name taken by a typed signal gives null here.
        Assert.Null(set.getBaseSignal("typed"));
        Assert.Same(typed, set.getSignal<int>("typed"));
        Assert.Same(set.getBaseSignal("free"), set.getBaseSignal("free"));
    }

    private static async Task<string> ReadInFreshProcess(string member, string folder)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(RegistryTests).Assembly.Location, member])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["CLIENT_DATA_FOLDER"] = folder },
        };
        using var process = Process.Start(start)!;
        // Both streams are read while the process runs, since a full pipe would block it and the
        // wait would never end.
        var output = process.StandardOutput.ReadToEndAsync();
        var error = process.StandardError.ReadToEndAsync();
        await process.WaitForExitAsync();
        // The output ends in a line break, so Split leaves an empty last piece and [^2] is the
        // last line printed.
        return process.ExitCode == 0 ? (await output).Split('\n')[^2] : $"{process.ExitCode} {(await error).Split('\n')[0]}";
    }
}
