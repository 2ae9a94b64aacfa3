namespace Game;

/// <summary>Puts an object with everything below it on another layer, and so before other cameras.</summary>
public class ChangeLayer : TimelineEvent
{
    [Stored] public int m_layer = 13;

    public override void FireEvent() => Target?.SetLayerDeep(m_layer);
}
