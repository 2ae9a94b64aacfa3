namespace Game;

/// <summary>Carries a text for whoever reads the sequence; nothing shows it.</summary>
public class TalkSingleShow : TimelineEvent
{
    [Stored] public string? Content;
}
