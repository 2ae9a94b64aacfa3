namespace Game;

/// <summary>A scroll view whose ends may be those of a looping list.</summary>
public class UIScrollView : ScrollView
{
    private const float SpringStrength = 8;

    /// <summary>The list that fills this view, if one does.</summary>
    public UILoopScrollView? loopScrollView { get; set; }

    /// <summary>How far the content lies outside the view along the vertical, its upper end lowered by that much.</summary>
    public float GetOutBoundsInV(float topOffset)
    {
        var content = ContentBounds;
        return Panel.ConstrainOffset(content.Min, content.Max - new Vector3(0, topOffset, 0)).y;
    }

    /// <summary>Springs back inside the view, the content's lower end raised by that much; false when it lies well.</summary>
    public bool RestrictWithinBoundsByLoop(float bottomOffset)
    {
        var content = ContentBounds;
        var way = Panel.ConstrainOffset(content.Min + new Vector3(0, bottomOffset, 0), content.Max);
        if (way.SquaredMagnitude <= 0.1f)
            return false;
        var target = Owner.LocalPosition + way;
        SpringMover.Begin(Owner, new Vector3(MathF.Round(target.x), MathF.Round(target.y), target.z), SpringStrength);
        return true;
    }

    public override bool RestrictWithinBounds(bool instant) =>
        loopScrollView.Alive() is { IsRunning: true } list && list.ResetPanel() || base.RestrictWithinBounds(instant);
}
