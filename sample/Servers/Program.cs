/*
 * Starts the sample servers from the command line and keeps them running until a signal asks for
 * the end. Main reads the arguments into options and two lists of faults, loads the world, opens
 * the servers and then hands its thread to Host.Run. A bad argument, a missing world or a failed
 * opening goes through Refuse, which prints the reason and gives exit code 1. A signal reaches
 * End, which lets Host.Run return, so that Main leaves normally with 0.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Runtime.InteropServices;

namespace Sample.Servers;

/// <summary>Runs the sample servers until the process ends.</summary>
public static class Program
{
    /// <summary>
    /// Refuse prints this after each reason, so an option added to the switch in Main needs its
    /// place here too.
    /// </summary>
    private const string Usage = """
        servers [--login 21001] [--game 21002] [--update 21003] [--web 21004] [--files FOLDER] [--data FOLDER] [--seed NUMBER] [--story yes|no]
                [--fault "KIND SERVER COMMAND[/STEP] [SECONDS]"]... [--web-fault "KIND PATH [NUMBER]"]...
        They listen on this machine only. Without --data, accounts are forgotten at the end.
        World and files are those that the builder has put into artifacts; CLIENT_PACKAGED_FOLDER names another world.
        """;

    public static int Main(string[] args)
    {
        var built = Path.Combine(FindHouse(), "artifacts");
        Folders.Packaged = Environment.GetEnvironmentVariable("CLIENT_PACKAGED_FOLDER") ?? Path.Combine(built, "packaged");
        var options = new ServerOptions
        {
            LoginPort = 21001,
            GamePort = 21002,
            UpdatePort = 21003,
            WebPort = 21004,
            WebFolder = Path.Combine(built, "downloads"),
            Prints = true,
            TellsStory = true,
        };
        var faults = new List<Fault>();
        var webFaults = new List<WebFault>();
        // Names and values come in pairs: "--login 21005 --story no" is read at i = 0 and i = 2.
        for (var i = 0; i < args.Length; i += 2)
        {
            if (i + 1 == args.Length)
                return Refuse($"{args[i]} needs a value");
            var value = args[i + 1];
            switch (args[i])
            {
                // A guard that fails counts like an unknown name: "--login 70000" falls through to
                // default and is refused. A repeated option overwrites its former value, while
                // faults add up.
                case "--login" when TryPort(value, out var port): options.LoginPort = port; break;
                case "--game" when TryPort(value, out var port): options.GamePort = port; break;
                case "--update" when TryPort(value, out var port): options.UpdatePort = port; break;
                case "--web" when TryPort(value, out var port): options.WebPort = port; break;
                case "--story" when value is "yes" or "no": options.TellsStory = value == "yes"; break;
                case "--files": options.WebFolder = value; break;
                case "--data": options.DataFolder = value; break;
                case "--seed" when int.TryParse(value, CultureInfo.InvariantCulture, out var seed): options.Seed = seed; break;
                case "--fault" when Fault.TryParse(value, out var fault): faults.Add(fault); break;
                case "--web-fault" when WebFault.TryParse(value, out var fault): webFaults.Add(fault); break;
                default: return Refuse($"{args[i]} {value} is not understood");
            }
        }

        Host.Start();
        options.World = WorldData.Load(Folders.Packaged);
        if (options.World == null)
            return Refuse($"There is no world in {Folders.Packaged}; \"dotnet run --project sample/Builder\" makes one");
        using var servers = Open(options, out var reason);
        if (servers == null)
            return Refuse(reason);
        // The faults were read before there were servers to hold them; they must be in place
        // before Host.Run starts the work.
        servers.Faults.AddRange(faults);
        servers.Web.Faults.AddRange(webFaults);
        servers.Web.Platform.Codes.Delivered += static (address, code) => Console.Error.WriteLine($"The code for {address} is {code}");
        servers.JoinFrames();
        // who stops the program must not lose what players have done since
        using var ending = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var interruption = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        // On return the using declarations run backwards: the signal registrations go first, the
        // servers last.
        Host.Run();
        return 0;
    }

    /// <summary>
    /// Null comes with a reason that a person can act on. Failures other than those of sockets,
    /// files and access rights pass through to the caller.
    /// </summary>
    private static LocalServers? Open(ServerOptions options, out string reason)
    {
        reason = "";
        try
        {
            return new LocalServers(options);
        }
        catch (SocketException fault)
        {
            reason = $"{fault.Message}. End what listens there, perhaps servers of an earlier start, or name another port";
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            reason = $"The servers can't keep anything in {options.DataFolder}; name another folder. {fault.Message}";
        }
        return null;
    }

    /// <summary>
    /// Climbs from the program's folder to the one that holds the solution: "/a/b/" leads to
    /// "/a/b", "/a", "/" and then null, which ends the loop. Without a find, the current folder
    /// serves.
    /// </summary>
    private static string FindHouse()
    {
        for (var folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, "Game.slnx")))
                return folder;
        }
        return Environment.CurrentDirectory;
    }

    private static void End(PosixSignalContext signal)
    {
        // Without this the runtime would go on to end the process, and Main could not dispose the
        // servers.
        signal.Cancel = true;
        Host.Quit();
    }

    /// <summary>
    /// Digits alone pass, so "-1" and "+5" fail; 0 and 65535 are the bounds.
    /// </summary>
    private static bool TryPort(string text, out int port) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out port) && port <= ushort.MaxValue;

    private static int Refuse(string reason)
    {
        Console.Error.WriteLine(reason);
        Console.Error.WriteLine(Usage);
        return 1;
    }
}
