namespace Game;

/// <summary>The transfer points of every scene and the routes between scenes.</summary>
public class MapModel
{
    public bool Init() => throw new NotSupportedException("The transfer graph is not built yet");
}
