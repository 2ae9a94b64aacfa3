namespace Game;

/// <summary>
/// Hands presses, releases and clicks of the pointer to what lies under it in the world. Anything of the interface in
/// between takes them away. What kind of thing is hit counts first, the distance only among equals.
/// </summary>
public class MouseBindCommand : Command
{
    private const int Press = 0;
    private const int Release = 1;
    private const int Left = 0;
    private const int Right = 1;

    private const int WorldMask =
        1 << ELayer.Layer_Default | 1 << ELayer.Layer_GameObject | 1 << ELayer.Layer_Decal | 1 << ELayer.Layer_TerrainObject;

    private readonly List<RayHit> uiHits = [];
    private readonly List<RayHit> worldHits = [];
    private QVBehaviour? m_leftBehaviour;
    private QVBehaviour? m_rightBehaviour;
    private QVBehaviour? m_moveBehaviour;
    private QVBehaviour? m_lastLeftBehaviour;
    private bool m_bIsMainCameraRotate;

    public override void GetHandle(object?[] args)
    {
        var gate = HardWareManager.instance;
        gate.RegEvent(Press, Left, OnMouse0Down);
        gate.RegEvent(Release, Left, OnMouse0Up);
        gate.RegEvent(Press, Right, OnMouse1Down);
        gate.RegEvent(Release, Right, OnMouse1Up);
    }

    /// <summary>What of the interface lies under the pointer; the list is filled anew by each call.</summary>
    public List<RayHit> GetUIHit() => Cast(LogicApp.instance.Alive()?.UICamera, 1 << ELayer.Layer_UI_2D, uiHits);

    /// <summary>What of the world is meant, and where the pointer touches it.</summary>
    public QVBehaviour? GetXBehaviour(out Vector3 clickPoint)
    {
        clickPoint = Vector3.Zero;
        QVBehaviour? pick = null;
        var distance = 0f;
        foreach (var hit in Cast(LogicApp.instance.Alive()?.MainCamera, WorldMask, worldHits))
        {
            if (hit.Owner.GetComponent<QVBehaviour>() is not { } behaviour
                || pick != null && (behaviour.BehaType > pick.BehaType || behaviour.BehaType == pick.BehaType && hit.Distance >= distance))
                continue;
            (pick, clickPoint, distance) = (behaviour, hit.Point, hit.Distance);
        }
        return pick;
    }

    public void OnMouse0Down()
    {
        m_leftBehaviour = null;
        if (Gui.IsPointerOver)
            return;
        if (GetUIHit() is { Count: > 0 } hits)
        {
            BringToFront(hits);
            return;
        }
        m_leftBehaviour = GetXBehaviour(out var clickPoint);
        if (m_leftBehaviour is not { } pressed)
            return;
        m_lastLeftBehaviour.Alive()?.OnCancelSelect();
        m_lastLeftBehaviour = pressed;
        pressed.WeOnMouseDown(Left, clickPoint);
    }

    public void OnMouse0Up() => Let(Left, ref m_leftBehaviour);

    public void OnMouse1Down()
    {
        if (Gui.IsPointerOver || GetUIHit().Count > 0)
            return;
        m_bIsMainCameraRotate = true;
        Input.CursorVisible = false;
        m_rightBehaviour = GetXBehaviour(out var clickPoint);
        m_rightBehaviour?.WeOnMouseDown(Right, clickPoint);
    }

    public void OnMouse1Up()
    {
        if (m_bIsMainCameraRotate)
        {
            m_bIsMainCameraRotate = false;
            Input.CursorVisible = true;
        }
        Let(Right, ref m_rightBehaviour);
    }

    /// <summary>Tells who is under the pointer and turns the camera while the right button is held. Nobody asks for it yet.</summary>
    public void OnMouseMove()
    {
        var hovered = GetUIHit().Count == 0 ? GetXBehaviour(out _) : null;
        if (hovered != m_moveBehaviour.Alive())
        {
            m_moveBehaviour.Alive()?.WeOnMouseExit();
            hovered?.WeOnMouseEnter();
        }
        m_leftBehaviour = m_moveBehaviour = hovered;
        if (m_bIsMainCameraRotate)
            QVCamera.instance.Rotate(HardWareManager.instance.MouseMoveX);
    }

    /// <summary>Zooms. Nobody asks for it yet.</summary>
    public void OnMouseScroll() =>
        QVCamera.instance.Scroll(HardWareManager.instance.MouseScroll * (QVCamera.instance.define?.MainCameraScrollSpeed ?? 0), false);

    private static List<RayHit> Cast(Camera? camera, int layers, List<RayHit> hits)
    {
        hits.Clear();
        if (camera.Alive() is { } eye)
            Physics.CastAll(eye.ScreenToRay(Input.PointerPosition), hits, mask: layers);
        return hits;
    }

    /// <summary>Of the windows whose tabs were hit, the front one comes to the top.</summary>
    private static void BringToFront(List<RayHit> hits)
    {
        DefaultFrame? front = null;
        foreach (var hit in hits)
        {
            if (hit.Collider.Owner.GetComponent<TabFrame>()?.TgtFrame.Alive() is { } frame
                && (front is null || frame.Owner.Position.z < front.Owner.Position.z))
                front = frame;
        }
        front?.Top();
    }

    private void Let(int button, ref QVBehaviour? pressed)
    {
        var before = pressed;
        pressed = null;
        if (Gui.IsPointerOver || GetUIHit().Count > 0 || GetXBehaviour(out _) is not { } under)
            return;
        under.WeOnMouseUp(button);
        if (under == before)
            under.WeOnMouseUpAsButton(button);
    }
}
