namespace Game;

/// <summary>The non-player characters that show by themselves, by map.</summary>
public class NpcModel
{
    public bool Init() => throw new NotSupportedException("The lists of non-player characters are not built yet");
}
