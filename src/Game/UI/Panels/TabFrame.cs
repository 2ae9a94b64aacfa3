namespace Game;

/// <summary>Marks a grab area with the frame that it belongs to.</summary>
public class TabFrame : Component
{
    [Stored] public DefaultFrame? TgtFrame;
}
