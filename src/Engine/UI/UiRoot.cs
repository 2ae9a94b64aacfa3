namespace Engine;

/// <summary>
/// The root of all widgets: scales the design space, 1138 × 640 units around its middle, to the height of the view.
/// </summary>
public class UiRoot : Component
{
    private static readonly List<UiRoot> Running = [];

    [Stored] public int DesignWidth { get; set; } = 1138;
    [Stored] public int DesignHeight { get; set; } = 640;
    [Stored] public FitMode Fit { get; set; } = FitMode.Whole;

    /// <summary>Units from the lower to the upper edge of the screen.</summary>
    public int ActiveHeight
    {
        get
        {
            var fitsWidth = Fit == FitMode.Width || Fit == FitMode.Whole && Screen.Aspect < (float)DesignWidth / DesignHeight;
            return fitsWidth ? (int)MathF.Round(DesignWidth / Screen.Aspect) : DesignHeight;
        }
    }

    /// <summary>Units from the left to the right edge of the screen.</summary>
    public int ActiveWidth => (int)MathF.Ceiling((float)ActiveHeight / Screen.Height * Screen.Width);

    public static UiRoot? First => Running.Count > 0 ? Running[0] : null;

    /// <summary>The root above an object, or the only one there is.</summary>
    public static UiRoot? For(SceneObject owner) => owner.GetComponentInParent<UiRoot>() ?? First;

    protected internal override void OnCreated() => Rescale();

    protected internal override void OnEnabled() => Running.Add(this);

    protected internal override void OnDisabled() => Running.Remove(this);

    protected internal override void OnFrame() => Rescale();

    /// <summary>Applies the fit now; it also runs by itself each frame.</summary>
    public void Rescale()
    {
        var scale = 2f / ActiveHeight;
        if (MathF.Abs(Owner.LocalScale.x - scale) > 1e-7f)
            Owner.LocalScale = new Vector3(scale, scale, scale);
    }
}
