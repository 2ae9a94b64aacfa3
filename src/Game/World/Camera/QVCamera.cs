using System.Diagnostics;

namespace Game;

/// <summary>
/// The world camera: the rig that carries the main camera and its companions. It follows an object by hanging on it, or
/// stands free below the application's root. QVCamera.Bounds.cs keeps the view on the level, QVCamera.Moves.cs has the
/// moves that scripts and battles ask for.
/// </summary>
public partial class QVCamera : QVSingleton<QVCamera>
{
    private const float ClosestZoom = 0.6f;
    private const float ChestHeight = 0.9f;
    private const float SightRadius = 1.3f;

    private SceneObject? m_MotherTransform;
    private Vector3 m_MotherPos;
    private Vector3 m_relaPosition;

    // What the zoom counts from: height and distance at step 0.
    private float m_LocalY;
    private float m_LocalDis;
    private float m_fWaitWD;

    public Camera? mainCamera { get; set; }

    public Camera? preCamera { get; set; }

    public Camera? topCamera { get; set; }

    public Camera? UI3DCamera { get; set; }

    /// <summary>The rig: the main camera's parent.</summary>
    public SceneObject? mainTransform { get; set; }

    public CameraDefine? define { get; set; }

    /// <summary>The zoom step, from 0 (far) to 0.6.</summary>
    public float WheelDelta { get; set; }

    /// <summary>Where the rig stands from what it follows; used again when it is attached anew.</summary>
    public Vector3 relaPosition
    {
        set => m_relaPosition = value;
    }

    private static SceneObject? Root => AppRoot.instance.Alive()?.Owner;

    /// <summary>The followed point; nothing while the rig is free.</summary>
    private Vector3? Centre => m_MotherTransform.Alive()?.Position ?? (m_MotherPos == Vector3.Zero ? null : m_MotherPos);

    public void Init()
    {
        IsAutoCorrectViewportPos = true;
        ReSetCamera();
    }

    /// <summary>Finds the cameras of the scene.</summary>
    public void ReSetCamera()
    {
        mainCamera = Camera.Main.Alive();
        if (mainCamera is not { } main)
        {
            Log.Write(LogLevel.ERROR, "找不到主相机", []);
            return;
        }
        mainTransform = main.Owner.Parent;
        preCamera = mainTransform?.Find("PreCamera")?.GetComponent<Camera>();
        topCamera = mainTransform?.Find("TopCamera")?.GetComponent<Camera>();
        if (mainTransform?.Parent?.Find("Camera_3DUI") is { } overlay)
            UI3DCamera = overlay.GetComponent<Camera>();
    }

    // ---- following ----

    /// <summary>Follows an object from a place beside it, looking at it. The zoom begins anew.</summary>
    public void AttachTo(SceneObject tran, Vector3 localPosition)
    {
        if (mainTransform.Alive() is not { } rig)
            return;
        Follow(tran, Vector3.Zero, localPosition);
        rig.SetParent(tran);
        rig.LocalPosition = m_vmrDefLocalPos = localPosition;
        rig.LookAt(tran.Position);
        m_relaPosition = rig.Position - tran.Position;
        InitViewportMovingRange();
    }

    /// <summary>Follows an object as it followed the last one: just as far away, turned the same way.</summary>
    public void AttachTo(SceneObject tran)
    {
        if (mainTransform.Alive() is not { } rig)
            return;
        (m_MotherTransform, m_MotherPos) = (tran, Vector3.Zero);
        var rotation = rig.LocalRotation;
        rig.Position = tran.Position + m_relaPosition;
        rig.SetParent(tran);
        rig.LocalRotation = rotation;
        m_vmrDefLocalPos = rig.LocalPosition;
        InitViewportMovingRange();
    }

    /// <summary>Looks at a fixed point of the world.</summary>
    public void AttachTo(Vector3 pos, Vector3 localPosition)
    {
        if (mainTransform.Alive() is not { } rig)
            return;
        Follow(null, pos, localPosition);
        rig.SetParent(Root);
        rig.Position = pos + localPosition;
        rig.LookAt(pos);
        m_relaPosition = localPosition;
    }

    /// <summary>Follows nothing; the view stays where it is.</summary>
    public void Detach()
    {
        (m_MotherTransform, m_MotherPos) = (null, Vector3.Zero);
        mainTransform.Alive()?.SetParent(Root);
    }

    public void AdjustCamera(Vector3 localPos, Vector3 rot)
    {
        mainTransform.Alive()?.LocalEulerAngles = rot;
        AdjustPositon(localPos);
    }

    public void AdjustPositon(Vector3 localPos)
    {
        if (mainTransform.Alive() is not { } rig)
            return;
        rig.LocalPosition = m_vmrDefLocalPos = localPos;
        if (m_MotherTransform.Alive() is { } followed)
            m_relaPosition = rig.Position - followed.Position;
        InitViewportMovingRange();
    }

    /// <summary>Stands free at a place of the world.</summary>
    public void SetCamera(Vector3 pos, Vector3 rotation)
    {
        (m_MotherTransform, m_MotherPos) = (null, Vector3.Zero);
        if (mainTransform.Alive() is null)
        {
            ReSetCamera();
            Log.Write(LogLevel.ERROR, "发送QVCamera中重设置了ReSetCamera()168" + (SceneObject.FindActive("LogicApp") != null), []);
            if (Debugger.IsAttached)
                Debugger.Break();
        }
        if (Root is not { } root)
        {
            Log.Write(LogLevel.ERROR, "AppRoot.instance为空了", []);
            return;
        }
        if (mainTransform.Alive() is not { } rig)
            return;
        rig.SetParent(root);
        (rig.Position, rig.EulerAngles) = (pos, rotation);
    }

    public void Breathe() => CorrectViewportPos();

    /// <summary>What stands between the camera and whom it follows opens, as far as it can.</summary>
    public void LateBreathe() =>
        (Ambience.Focus, Ambience.FocusRadius) = Centre is { } centre ? (centre + Vector3.Up * ChestHeight, SightRadius) : (Vector3.Zero, 0);

    // ---- zoom and rotation ----

    /// <summary>Zooms by a step. Other input than steps is only gathered.</summary>
    public void Scroll(float f, bool bRate)
    {
        if (bRate)
            scroll(f);
        else
            m_fWaitWD = f > 0 == m_fWaitWD > 0 ? m_fWaitWD + f : f;
    }

    /// <summary>Comes nearer by so many steps; false when nothing moved.</summary>
    public bool scroll(float fd)
    {
        if (fd == 0 || Centre is not { } centre || mainTransform.Alive() is not { } rig)
            return false;
        var step = Math.Clamp(WheelDelta + fd, 0, ClosestZoom);
        if (step == WheelDelta)
            return false;
        WheelDelta = step;
        var way = rig.Position - centre;
        var distance = MathF.Sqrt(way.x * way.x + way.z * way.z);
        // Straight above its centre the rig has no side to keep.
        var rate = distance > 0 ? m_LocalDis * (1 - step) / distance : 0;
        m_relaPosition = new Vector3(way.x * rate, (define?.MainCameraYCurve.Evaluate(step) ?? 1) * m_LocalY, way.z * rate);
        rig.Position = centre + m_relaPosition;
        rig.LookAt(centre);
        return true;
    }

    /// <summary>Turns around what the rig follows.</summary>
    public void Rotate(float fMouseMoveX)
    {
        if (Centre is not { } centre || mainTransform.Alive() is not { } rig || define is null)
            return;
        rig.RotateAround(centre, Vector3.Up, define.MainCameraRotateSpeed * fMouseMoveX * Clock.Delta);
        m_relaPosition = rig.Position - centre;
    }

    // ---- the cameras ----

    public void SetAllCameraFOV(float value)
    {
        // Called in each frame of a camera's move.
        foreach (var camera in (ReadOnlySpan<Camera?>)[mainCamera, preCamera, topCamera, UI3DCamera])
            camera.Alive()?.FieldOfView = value;
    }

    public void ChangeFOV(float fov) => SetAllCameraFOV(fov);

    public void SetAllCameraNear(float value)
    {
        foreach (var camera in (ReadOnlySpan<Camera?>)[mainCamera, preCamera, topCamera, UI3DCamera])
            camera.Alive()?.Near = value;
    }

    /// <summary>
    /// Lets the main camera draw the world's objects, or the one before it. In a fight it is the latter, so that what darkens
    /// the scenery leaves the fighters bright.
    /// </summary>
    public void SetFightCameraLayer(bool isGoToMainC)
    {
        if (mainCamera.Alive() is not { } main || preCamera.Alive() is not { } pre)
            return;
        main.CullingMask = ToggleBit(main.CullingMask, ELayer.Layer_GameObject, isGoToMainC);
        pre.CullingMask = ToggleBit(pre.CullingMask, ELayer.Layer_GameObject, !isGoToMainC);
    }

    public int ToggleBit(int X, int N, bool isAct) => isAct ? X | 1 << N : X & ~(1 << N);

    /// <summary>Switches the main camera's blur-bloom effect, where it has one.</summary>
    public void SetBlurBloom(bool value)
    {
        if (mainCamera.Alive()?.GetComponent<ImageEffectBloom>() is { } bloom)
            bloom.Enabled = value;
    }

    private void Follow(SceneObject? followed, Vector3 point, Vector3 offset)
    {
        (m_MotherTransform, m_MotherPos) = (followed, point);
        m_LocalY = offset.y;
        m_LocalDis = MathF.Sqrt(offset.x * offset.x + offset.z * offset.z);
        WheelDelta = 0;
    }
}
