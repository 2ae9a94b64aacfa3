namespace Game;

/// <summary>The parts of one floating text, which goes with the last of them.</summary>
public class FlyDoActionManage : Component
{
    /// <summary>The text itself, the words for strong and weak hits, the mark of a heavy one.</summary>
    [Stored] public FlyDoAction[] mActionObjs = [];

    [Stored] public FlyDoActionMuti[] mActionMutiObjs = [];

    /// <summary>Parts that are still moving.</summary>
    public int FlyCount;

    public void DestroyObj()
    {
        if (--FlyCount <= 0)
            Owner.Alive()?.DestroyNow();
    }
}
