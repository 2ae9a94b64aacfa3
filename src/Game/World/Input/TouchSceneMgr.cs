namespace Game;

/// <summary>Answers what a point of the screen shows.</summary>
public class TouchSceneMgr
{
    private readonly List<RayHit> hits = [];

    /// <summary>The ground under a point of the screen; zero where there is none.</summary>
    public Vector3 ScreenPosToWorldPos(Vector3 touchPos)
    {
        if (Camera.Main.Alive() is not { } camera)
            return Vector3.Zero;
        Physics.CastAll(camera.ScreenToRay(touchPos), hits, mask: 1 << ELayer.Layer_Ground);
        return hits.FindLast(static hit => hit.Collider.Owner.Tag == ETags.Tag_Terrain).Point;
    }

    public bool BtnClickUI() => WidgetEvents.IsPointerOverWidget;

    public void Breathe()
    {
    }
}
