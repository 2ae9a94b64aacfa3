namespace Game;

/// <summary>Holds the cameras and the interface root for placing tips on the screen.</summary>
public class ScreenFit : QVSingleton<ScreenFit>
{
}
