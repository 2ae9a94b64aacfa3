namespace Game;

/// <summary>The levels of the adventure, grouped by area and type.</summary>
public class LevelDataManager : QVSingleton<LevelDataManager>
{
    public void Init() => throw new NotSupportedException("The level indexes are not built yet");
}
