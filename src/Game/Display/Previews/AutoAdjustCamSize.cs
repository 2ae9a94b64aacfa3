namespace Game;

/// <summary>Fits a preview's camera to its model while the model takes its first steps; after that it costs nothing.</summary>
public class AutoAdjustCamSize : Component
{
    private const uint Fits = 18;

    /// <summary>A whole model moves on after it was last measured.</summary>
    private const float Breath = 1.03f;

    private static readonly Vector3 Least = new(0.1f, 0.1f, 0.1f);

    private readonly List<SkinnedRenderer> parts = [];
    private uint currentFrame;
    private float m_fHalfHight;

    public Camera? camera { get; set; }

    public QVG3dModel? model { get; set; }

    /// <summary>Show the model from head to foot, with its middle on the camera's axis.</summary>
    public bool isWhole { get; set; }

    /// <summary>Leave room for the model's depth too, so that it can turn.</summary>
    public bool isCareZ { get; set; }

    /// <summary>Measures anew, for another model: at once for its first picture, and from the next frame on as it moves.</summary>
    public void Restart()
    {
        m_fHalfHight = 0;
        if (camera.Alive() is { } lens && model is { } shown && shown.m_gameObject.Alive() != null)
            Fit(lens, shown);
        (currentFrame, m_fHalfHight) = (0, 0);
    }

    protected override void OnFrame()
    {
        if (camera.Alive() is null || model?.m_gameObject.Alive() is null || currentFrame > Fits)
            return;
        if (currentFrame++ > 0)
            Fit(camera!, model);
    }

    private void Fit(Camera lens, QVG3dModel shown)
    {
        var bounds = new Bounds(shown.Position, Least);
        parts.Clear();
        shown.m_gameObject!.GetComponentsInChildren(parts, false);
        var reach = 0f;
        foreach (var part in parts)
        {
            bounds.Encapsulate(part.Bounds);
            reach = Math.Max(reach, part.ReachFrom(shown.Position));
        }
        var width = isCareZ ? reach : bounds.extents.x;
        var axis = lens.Owner.Position.y;
        if (isWhole)
        {
            shown.Position += new Vector3(0, axis - bounds.center.y, 0);
            bounds.center.y = axis;
        }
        m_fHalfHight = Math.Max(m_fHalfHight, Math.Max(bounds.Max.y - axis, width / lens.Aspect));
        lens.OrthographicSize = isWhole ? m_fHalfHight * Breath : m_fHalfHight;
    }
}
