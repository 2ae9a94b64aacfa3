namespace Game;

/// <summary>
/// Keeps a board over a moving point of the world: its child "3D" in front of the interface's camera, its child "2D" in the
/// interface's own units. Both hide while the point is out of sight.
/// </summary>
public class UIFightFollowTarget : Component
{
    /// <summary>The point to stay over.</summary>
    [Stored] public SceneObject? target;

    [Stored] public Camera? uiCamera;

    /// <summary>Hides at the edges of the screen too, not only behind the camera.</summary>
    [Stored] public bool disableIfInvisible = true;

    /// <summary>How much further from the interface's camera than from the world's the 3D part stands.</summary>
    [Stored] public float GameCameraToUICameraZValue = 350;

    /// <summary>Told whether its point is in sight.</summary>
    public ObjectHead? SelfHead;

    private Camera? mGameCamera;
    private SceneObject? Head3D;
    private SceneObject? Head2D;
    private bool mIsVisible;

    /// <summary>The camera that sees the target.</summary>
    [Stored]
    public Camera? gameCamera
    {
        get => mGameCamera;
        set => mGameCamera = value;
    }

    public void SetVisible(bool value)
    {
        mIsVisible = value;
        SelfHead?.SetInScreenSide(value);
        var shows = value && SelfHead is not { IsVisibleHead: false };
        Head3D?.SetActive(shows);
        Head2D?.SetActive(shows);
    }

    protected virtual void OnUpdate(bool isVisible)
    {
    }

    protected override void OnCreated()
    {
        Head3D = Owner.Find("3D");
        Head2D = Owner.Find("2D");
    }

    protected override void OnStart()
    {
        if (target.Alive() is not { } point)
        {
            Enabled = false;
            return;
        }
        gameCamera ??= Camera.ForLayer(point.Layer);
        uiCamera ??= Camera.ForLayer(Owner.Layer);
        SetVisible(false);
    }

    // After the frame's movements, so that the board doesn't lag behind.
    protected override void OnLateFrame()
    {
        if (target.Alive() is not { } point || gameCamera.Alive() is not { } game || uiCamera.Alive() is not { } ui)
            return;
        var view = game.WorldToViewport(point.Position);
        var isVisible = (view.z > 0 || game.Orthographic) && (!disableIfInvisible || view.x is > 0 and < 1 && view.y is > 0 and < 1);
        if (isVisible != mIsVisible)
            SetVisible(isVisible);
        if (isVisible)
        {
            Head3D?.Position = ui.ViewportToWorld(new Vector3(view.x, view.y, view.z + GameCameraToUICameraZValue));
            // Of the point that the interface's camera shows there; on narrow screens the interface's units are smaller than the world's.
            Head2D?.Position = ui.ViewportToWorld(view) with { z = 0 };
        }
        OnUpdate(isVisible);
    }
}
