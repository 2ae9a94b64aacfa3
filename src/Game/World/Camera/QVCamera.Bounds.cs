namespace Game;

// The view stays on the level: the rig stops where the screen would show more than the level's box, and the followed
// object walks on. All of it holds for a camera that looks along -z.
public partial class QVCamera
{
    private bool m_initVMR;
    private Range m_vmrHeroV4;
    private Range m_vmrCamV4;
    private Vector3 m_vmrDefLocalPos;

    // How far the rig stood from the followed object when the edge began to hold it.
    private float? heldX;
    private float? heldZ;

    /// <summary>Keeps the view within the level's bounds.</summary>
    public bool IsAutoCorrectViewportPos { get; set; }

    /// <summary>A level has been loaded: the view keeps to it if it has bounds.</summary>
    public void InitVMR() => m_initVMR = InitViewportMovingRange();

    /// <summary>Finds how far the rig may go; false when the level or the view sets no bounds.</summary>
    public bool InitViewportMovingRange()
    {
        if (Camera.Main.Alive() is not { } camera || mainTransform.Alive() is not { } rig || rig.Parent is not { } followed || followed == Root
            || SceneObject.FindActive("CJ/Colliders") is not { } level || level.GetComponent<BoxCollider>() is not { } box)
            return false;
        rig.LocalPosition = m_vmrDefLocalPos;
        (heldX, heldZ) = (null, null);

        var (width, height) = (Screen.Width, Screen.Height);
        var topLeft = camera.ScreenToRay(new Vector2(0, height)).direction;
        var top = camera.ScreenToRay(new Vector2(width / 2, height)).direction;
        var bottom = camera.ScreenToRay(new Vector2(width / 2, 0)).direction;
        var above = MathF.Abs(camera.Owner.Position.y - level.Position.y);
        var slope = Vector3.Dot(top, -Vector3.Up);
        if (slope == 0)
            return false;
        var side = above / slope * Tangent(Vector3.Dot(top, topLeft));
        var (half, middle) = (Vector3.Scale(box.Size, level.WorldScale) * 0.5f, level.Position);
        m_vmrCamV4 = new Range(
            middle.x + half.x - side, middle.x - half.x + side,
            middle.z - half.z + above * Tangent(slope), middle.z + half.z + above * Tangent(Vector3.Dot(bottom, -Vector3.Up)));
        m_vmrHeroV4 = new Range(
            m_vmrCamV4.MaxX - m_vmrDefLocalPos.x, m_vmrCamV4.MinX - m_vmrDefLocalPos.x,
            m_vmrCamV4.MinZ - m_vmrDefLocalPos.z, m_vmrCamV4.MaxZ - m_vmrDefLocalPos.z);
        return true;
    }

    public void CorrectViewportPos()
    {
        if (!IsAutoCorrectViewportPos || !m_initVMR || mainTransform.Alive() is not { } rig || rig.Parent is not { } followed || followed == Root)
            return;
        var hero = followed.Position;
        var place = rig.Position;
        place.x = Hold(ref heldX, place.x, hero.x, m_vmrHeroV4.MinX, m_vmrHeroV4.MaxX, m_vmrCamV4.MinX, m_vmrCamV4.MaxX, prefersLeast: false);
        place.z = Hold(ref heldZ, place.z, hero.z, m_vmrHeroV4.MinZ, m_vmrHeroV4.MaxZ, m_vmrCamV4.MinZ, m_vmrCamV4.MaxZ, prefersLeast: true);
        rig.Position = place;
    }

    /// <summary>The rig's place along one axis. Let go, it takes its old distance again, however far the last step went.</summary>
    /// <param name="prefersLeast">Which edge holds where the level is smaller than the view, so that both would.</param>
    private static float Hold(ref float? held, float place, float hero, float heroLeast, float heroMost, float least, float most, bool prefersLeast)
    {
        if (hero < heroMost && hero > heroLeast)
        {
            var free = hero + held ?? place;
            held = null;
            return free;
        }
        held ??= place - hero;
        return hero < heroMost || prefersLeast && hero <= heroLeast ? least : most;
    }

    private static float Tangent(float cosine) => MathF.Tan(MathF.Acos(Math.Clamp(cosine, -1, 1)));

    private readonly record struct Range(float MaxX, float MinX, float MinZ, float MaxZ);
}
