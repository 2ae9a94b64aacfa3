namespace Game;

/// <summary>
/// A way out of the scene. It fires once each time the hero comes near; scripts hear <see cref="ObjSignals.Talk"/> and
/// ask the server for the passage.
/// </summary>
public class TransPoint : QVGameObject
{
    private const float Reach = 1.5f;

    private bool m_EnterFlag;

    public TransPoint(uint id) : base(id)
    {
        ObjectType = EObjectType.TransPoint;
    }

    /// <summary>The row of the way; without one the point leads nowhere.</summary>
    public CfgLevelEntry? entryInfo { get; private set; }

    private static IEnumerable<TransPoint> Appeared => GameInstance.objectManager.GetObjects(EObjectType.TransPoint)
        .Select(GameInstance.objectManager.GetObject).OfType<TransPoint>().Where(static point => point.IsAppear);

    /// <summary>The point of that row, if it is in sight.</summary>
    public static TransPoint? GetByIndex(uint index) => Appeared.FirstOrDefault(point => point.entryInfo?.id == index);

    /// <summary>None fires until the hero has left it, for a hero who comes out of one.</summary>
    public static void NotTrigger()
    {
        foreach (var point in Appeared)
            point.m_EnterFlag = true;
    }

    /// <summary>It fires again at once, for a hero who stands in it and wants to go through.</summary>
    public void Reopen() => m_EnterFlag = false;

    public void SetAppearData(object? record)
    {
        if (record is not TransPointAppearInfo info)
            return;
        entryInfo = GameInstance.confgis.cfgLevelEntryMgr.GetConfig(info.TransID);
        if (entryInfo is not { } row)
            return;
        ModelId = row.ModeID;
        var place = QVScene.PlaceOf(row.PosX, row.PosZ);
        GameInstance.scene.FixTerrainHeight(ref place);
        Position = place;
    }

    public override void DisAppear()
    {
        base.DisAppear();
        m_EnterFlag = false;
    }

    /// <summary>Takes clicks at once: without a board nobody tells of a loaded model.</summary>
    public override void Appear()
    {
        if (IsAppear)
            return;
        base.Appear();
        ObjectModel?.AddBehaviourListener(EBehaviourType.e_BehaviourType_TransPoint, this);
    }

    public override void Breathe()
    {
        base.Breathe();
        if (entryInfo is null)
            return;
        if (!IsHeroWithin(Reach))
            m_EnterFlag = false;
        else if (!m_EnterFlag)
            trigger();
    }

    public override float GetClickDistance() => Reach;

    public override void QVOnMouseUpAsButton(int mouseCode)
    {
        if (mouseCode != 0)
            return;
        if (IsHeroWithin(Reach))
            trigger();
        else
            GameInstance.hero.AutoMoveTo(this);
    }

    private void trigger()
    {
        m_EnterFlag = true;
        GameInstance.objectManager.signals.Talk.Dispatch(this);
    }
}
