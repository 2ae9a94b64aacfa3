namespace Game;

/// <summary>Moves the world's camera, or has it follow somebody.</summary>
public class SeqCameraProperty : TimelineEvent
{
    private const float LeastFieldOfView = 0.000001f;

    /// <summary>In the world, or from whom the camera follows.</summary>
    [Stored] public Vector3 pos;

    [Stored] public Vector3 rotation;
    [Stored] public float time;

    /// <summary>Moves there in that time; otherwise it is there at once.</summary>
    [Stored] public bool IsDoMove = true;

    /// <summary>Whom it follows; 0 for nobody.</summary>
    [Stored] public uint BindTargetID;

    /// <summary>Begins to follow; otherwise it only moves beside whom it follows already.</summary>
    [Stored] public bool IsAttachCamera;

    [Stored] public bool IsHero;

    /// <summary>0 keeps the present one.</summary>
    [Stored] public float fov;

    [Stored] public string luaFuncActionEnd = "";

    private Tween? move;
    private Tween? turn;

    public override void FireEvent()
    {
        var camera = QVCamera.instance;
        if (fov > LeastFieldOfView)
            camera.SetAllCameraFOV(fov);
        if (BindTargetID != 0 && IsAttachCamera)
            Follow(camera);
        else if (BindTargetID == 0 && !IsDoMove)
            camera.SetCamera(pos, rotation);
        else if (IsDoMove && camera.mainTransform.Alive() is { } rig)
            Move(rig);
    }

    /// <summary>Whoever breaks the sequence off has the camera to himself. A move may be longer than the sequence.</summary>
    public override void StopEvent()
    {
        if (Sequence is { HasFinished: true })
            return;
        move?.Kill();
        turn?.Kill();
    }

    public override void UndoEvent() => StopEvent();

    private void Follow(QVCamera camera)
    {
        if (IsHero)
            GameInstance.hero.AttachMainCamera();
        else if (GameInstance.objectManager.GetNpc(BindTargetID) is { } npc)
            npc.AttachMainCamera();
        else
            return;
        camera.AdjustCamera(pos, rotation);
    }

    private void Move(SceneObject rig)
    {
        if (BindTargetID != 0)
        {
            (move, turn) = (Tweens.MoveLocal(rig, pos, time), Tweens.RotateLocal(rig, rotation, time));
            return;
        }
        (move, turn) = (Tweens.Move(rig, pos, time), Tweens.Rotate(rig, rotation, time));
        move.OnComplete(() => LuaHook.CallNamed(luaFuncActionEnd));
    }
}
