namespace Game;

/// <summary>Where something to gather comes into the world. Each gets the next free id.</summary>
public class GatherObjectAppearInfo : AppearInfoBase
{
    private static uint m_genGOId = 1;

    public GatherObjectAppearInfo(int gatherObjectId, Vector3 position, float yaw)
    {
        (ID, GatherObjectId, Position, Direction) = (TakeFreeId(ref m_genGOId), gatherObjectId, position, new Vector3(0, yaw, 0));
    }

    public int GatherObjectId { get; set; }
}
