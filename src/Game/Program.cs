using System.Globalization;

namespace Game;

/// <summary>
/// Opens the window and has <see cref="StartFacade"/> enter the first scene. The road from there: <see cref="LogoManager"/> in the start scene,
/// <see cref="UpdateManager"/> in the update scene, <see cref="LogicApp"/> in the main scene, then the scripts.
/// </summary>
public static class Program
{
    private const string Title = "Strays of Saltmere";
    private const int Least = 320;
    private const int Most = 16384;

    /// <summary>"--size 1920x1080" sets the window's size.</summary>
    public static int Main(string[] args)
    {
        var size = args is ["--size", var text, ..] ? text.Split('x') : ["1138", "640"];
        if (size.Length != 2 || !TryRead(size[0], out var width) || !TryRead(size[1], out var height))
        {
            Console.Error.WriteLine($"Usage: GameClient [--size 1920x1080], each from {Least} to {Most} pixels");
            return 1;
        }

        var obstacle = ClaimFolder();
        try
        {
            if (obstacle == null)
                EarlyCompiler.Start();
            Host.Start(Window.Open(Title, width, height));
        }
        catch (NotSupportedException fault)
        {
            Console.Error.WriteLine(obstacle ?? fault.Message);
            return 1;
        }
        if (obstacle == null && !Enter())
            obstacle = $"{Folders.Packaged} lacks the client's own files; CLIENT_PACKAGED_FOLDER names another folder";
        if (obstacle != null)
        {
            Console.Error.WriteLine(obstacle);
            // Who has started the program by a double click sees no terminal.
            var words = new SceneObject("Obstacle").AddComponent<ConsoleLog>();
            words.HandleLog(obstacle, "", LogKind.Info);
            words.show = true;
        }
        Host.Run();
        return obstacle == null ? 0 : 1;
    }

    /// <summary>Why the data folder can't be this client's; null when it is.</summary>
    private static string? ClaimFolder()
    {
        try
        {
            return Folders.ClaimPersistent(ConfigFile.OwnFiles) ? null
                : $"Another client is running on {Folders.Persistent}; CLIENT_DATA_FOLDER gives a second player a folder of their own";
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return $"The client can't use its folder; CLIENT_DATA_FOLDER names another one. {fault.Message}";
        }
    }

    /// <summary>Everything that happens before the first frame, with or without a window. False when the client's files are missing.</summary>
    internal static bool Enter()
    {
        new StartFacade().Startup();
        return Scenes.Current == StartFacade.FirstScene;
    }

    private static bool TryRead(string text, out int pixels) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out pixels) && pixels is >= Least and <= Most;
}
