namespace Game;

/// <summary>A rich text as runs in lines. It gives each run its place on the label, draws them, and knows which link lies at a point.</summary>
public class RenderStr(UILabel label)
{
    /// <summary>A stretch of runs that follow one another.</summary>
    public record struct LineInfo(int mStartIndex, int mCount);

    private readonly List<RenderStrComponent> mComponentList = [];
    private readonly List<LineInfo> mLineList = [];

    public UILabel Label { get; } = label;

    public IReadOnlyList<RenderStrTextComponent> Links => [.. mComponentList.OfType<RenderStrTextComponent>().Where(static run => run.IsEnableHyperLink)];

    public int GetLineCount() => mLineList.Count;

    /// <summary>The height of all lines.</summary>
    public float Height { get; private set; }

    public void Clear()
    {
        mLineList.Clear();
        foreach (var run in mComponentList)
            run.Clear();
        mComponentList.Clear();
    }

    public void AppendComponent(RenderStrComponent run)
    {
        mComponentList.Add(run);
        if (mLineList.Count == 0)
            mLineList.Add(default);
        mLineList[^1] = mLineList[^1] with { mCount = mLineList[^1].mCount + 1 };
    }

    public void AppendLineBreak() => mLineList.Add(new LineInfo(mComponentList.Count, 0));

    /// <summary>The width of a line and the height of its highest run; an empty line is as high as the first run of all.</summary>
    public Vector2 GetLocalSize(int line)
    {
        if (line >= mLineList.Count)
            return Vector2.Zero;
        var size = new Vector2(0, mLineList[line].mCount == 0 && mComponentList.Count > 0 ? mComponentList[0].GetLocalSize().y : 0);
        foreach (var run in Runs(line))
        {
            var (width, height) = (run.GetLocalSize().x, run.GetLocalSize().y);
            size = new Vector2(size.x + width, Math.Max(size.y, height));
        }
        return size;
    }

    public string GetLineText(int line) => string.Concat(Runs(line).Select(static run => run.GetText()));

    /// <summary>Puts the runs into their lines, as the writing goes: in Arabic the first one stands at the right.</summary>
    public void Arrange()
    {
        var rect = Label.LocalRect;
        var top = rect.YMax;
        for (var line = 0; line < mLineList.Count; line++)
        {
            var (width, height) = (GetLocalSize(line).x, GetLocalSize(line).y);
            var runs = Runs(line);
            var order = TextDirections.Order([.. runs.Select(static run => run is RenderStrTextComponent ? run.GetText() : "\uFFFC")], out var fromRight);
            var x = fromRight || Label.Pivot is Pivot.TopRight or Pivot.Right or Pivot.BottomRight ? rect.XMax - width : rect.x;
            foreach (var index in order)
            {
                var size = runs[index].GetLocalSize();
                runs[index].Place = new Rect(x, top - (height + size.y) / 2, size.x, size.y);
                (runs[index] as RenderStrSpriteComponent)?.Stand();
                x += size.x;
            }
            top -= height;
        }
        Height = rect.YMax - top;
    }

    public void Draw(WidgetGeometry geometry)
    {
        foreach (var run in mComponentList)
            run.Draw(geometry);
    }

    /// <summary>The link at a point of the label's space, if there is one.</summary>
    public RenderStrTextComponent? GetLinkTextComponent(Vector2 point)
    {
        foreach (var run in mComponentList)
        {
            if (run is RenderStrTextComponent { IsEnableHyperLink: true } link && link.Place.Contains(point))
                return link;
        }
        return null;
    }

    public List<RenderStrComponent> Runs(int line) =>
        line < mLineList.Count ? mComponentList.GetRange(mLineList[line].mStartIndex, mLineList[line].mCount) : [];
}
