namespace Game;

/// <summary>Fits the interface to the screen's shape and knows where its edges are, in interface units.</summary>
public class QVAdapt : QVSingleton<QVAdapt>
{
    private const float standard_width = 960;
    private const float standard_height = 640;

    private UiRoot? uiroot;

    /// <summary>The size that the panels were designed for.</summary>
    public float manualWidth { get; private set; } = 1138;

    public float manualHeight { get; private set; } = 640;

    public float device_width { get; private set; }

    public float device_height { get; private set; }

    /// <summary>Width by height of the narrowest layout.</summary>
    public float standard_aspect { get; private set; } = 1;

    public float device_aspect { get; private set; } = 1;

    public float manual_aspect { get; private set; } = 1;

    /// <summary>The screen's size in interface units.</summary>
    public float UI_Width { get; private set; } = 1138;

    public float UI_Height { get; private set; } = 640;

    public Camera? UICam { get; private set; }

    /// <summary>What a panel view is scaled by to measure one unit of the world for one unit of the interface.</summary>
    public float SourceScale { get; set; } = 320;

    public Vector3 mTopLeft { get; private set; }

    public Vector3 mTop { get; private set; }

    public Vector3 mTopRight { get; private set; }

    public Vector3 mLeft { get; private set; }

    public Vector3 mCenter { get; private set; }

    public Vector3 mRight { get; private set; }

    public Vector3 mBottomLeft { get; private set; }

    public Vector3 mBottom { get; private set; }

    public Vector3 mBottomRight { get; private set; }

    /// <summary>How much the interface root has been scaled since <see cref="Init"/>.</summary>
    public float Scale => (uiroot.Alive()?.Owner.LocalScale.x ?? 1 / SourceScale) * SourceScale;

    public void Init(Camera uiCamera, UiRoot root)
    {
        UICam = uiCamera;
        uiroot = root;
        SourceScale = 1 / root.Owner.LocalScale.x;
        standard_aspect = standard_width / standard_height;
        device_width = Screen.Width;
        device_height = Screen.Height;
        device_aspect = device_width / device_height;
        manualWidth = root.DesignWidth;
        manualHeight = root.DesignHeight;
        manual_aspect = manualWidth / manualHeight;
        root.Fit = device_aspect < manual_aspect ? FitMode.Width : FitMode.Height;

        UI_Width = MathF.Ceiling(root.ActiveHeight / device_height * device_width);
        UI_Height = root.ActiveHeight;
        PlaceAnchors(UI_Width / 2, UI_Height / 2);
        (root as WeUIRoot)?.PlaceAnchors(this);
        if (standard_aspect > device_aspect)
            uiCamera.Aspect = device_aspect;
    }

    private void PlaceAnchors(float right, float top)
    {
        mTopLeft = new Vector3(-right, top, 0);
        mTop = new Vector3(0, top, 0);
        mTopRight = new Vector3(right, top, 0);
        mLeft = new Vector3(-right, 0, 0);
        mCenter = Vector3.Zero;
        mRight = new Vector3(right, 0, 0);
        mBottomLeft = new Vector3(-right, -top, 0);
        mBottom = new Vector3(0, -top, 0);
        mBottomRight = new Vector3(right, -top, 0);
    }
}
