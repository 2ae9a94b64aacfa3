namespace Game;

/// <summary>Opens the window on the start scene and plays until someone quits.</summary>
public static class Program
{
    private const string FirstScene = "StartScene";

    public static int Main(string[] args)
    {
        Host.Start(Window.Open("Creature World", 1138, 640));
        Builtin.RegisterScenes();
        if (!Scenes.Load(FirstScene))
        {
            EngineLog.Error("The client's files are incomplete. Start it with ./run, which builds them.");
            Host.Screen!.Close();
            return 1;
        }
        Host.Run();
        return 0;
    }
}
