namespace Game;

/// <summary>Fits the interface to the screen's shape.</summary>
public class QVAdapt : QVSingleton<QVAdapt>
{
    public float UI_Width { get; private set; } = 1138;

    public float UI_Height { get; private set; } = 640;
}
