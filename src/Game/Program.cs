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

        try
        {
            if (!Folders.ClaimPersistent())
            {
                Console.Error.WriteLine($"Another client is running on {Folders.Persistent}; CLIENT_DATA_FOLDER gives a second player a folder of their own");
                return 1;
            }
            EarlyCompiler.Start();
            Host.Start(Window.Open(Title, width, height));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The client can't write to its folder; CLIENT_DATA_FOLDER names another one. {fault.Message}");
            return 1;
        }
        catch (NotSupportedException fault)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
        if (!Enter())
        {
            Console.Error.WriteLine($"{Folders.Packaged} lacks the client's own files; CLIENT_PACKAGED_FOLDER names another folder");
            return 1;
        }
        Host.Run();
        return 0;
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
