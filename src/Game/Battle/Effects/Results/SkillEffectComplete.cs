namespace Game;

/// <summary>By this a script keeps the playback waiting: it sets the flag to false, and to true when it is done.</summary>
public class SkillEffectComplete
{
    public bool IsComplete = true;
}
