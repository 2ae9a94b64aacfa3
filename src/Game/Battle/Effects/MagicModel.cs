namespace Game;

/// <summary>All skills with their display data, by skill id.</summary>
public class MagicModel
{
    public bool Init() => throw new NotSupportedException("The skill templates are not built yet");
}
