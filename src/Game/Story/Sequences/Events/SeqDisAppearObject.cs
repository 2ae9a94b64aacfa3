namespace Game;

/// <summary>Removes a person from the world, or all objects until the next place is entered.</summary>
public class SeqDisAppearObject : TimelineEvent
{
    [Stored] public uint objectId;
    [Stored] public bool disAppearAll;

    public override void FireEvent()
    {
        if (disAppearAll)
            GameInstance.objectManager.RemoveAllObject();
        else
            GameInstance.objectManager.DisappearObject(EObjectType.Npc, objectId);
    }
}
