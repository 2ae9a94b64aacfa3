namespace Game;

/// <summary>Has a person do something over and over.</summary>
public class SeqPlayObjAnim : TimelineEvent
{
    [Stored] public uint targetObjId;
    [Stored] public EAnimName anim;
    [Stored] public bool bQuitAsEnd;

    /// <summary>Chooses one of those below; all events of the same second choose alike.</summary>
    [Stored] public bool bRandom;

    [Stored] public EAnimName[] randomAnims = [];

    private Npc? Actor => GameInstance.objectManager.GetNpc(targetObjId);

    public override void FireEvent()
    {
        if (bRandom && randomAnims.Length > 0)
            anim = randomAnims[new Random(Clock.UtcNow.Second).Next(randomAnims.Length)];
        if (Actor is not { } actor)
            return;
        actor.QuitProduct();
        actor.StartProduct(anim);
    }

    public override void EndEvent()
    {
        if (bQuitAsEnd)
            Actor?.QuitProduct();
    }
}
