namespace Game;

/// <summary>The one owner of the game's pace: the speed that was chosen, and whether a voice holds the game at the normal one.</summary>
public sealed class GameSpeed : QVSingleton<GameSpeed>
{
    public float Chosen
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = 1;

    public bool IsHeld
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    }

    private void Apply() => Clock.Scale = IsHeld ? 1 : Chosen;
}
