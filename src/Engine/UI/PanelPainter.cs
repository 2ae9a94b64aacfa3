namespace Engine;

/// <summary>Hands the panels of one layer to the cameras in the order in which they cover each other.</summary>
internal sealed class PanelPainter : IDrawSource
{
    private static readonly List<DrawPanel> Panels = [];
    private static readonly PanelPainter?[] Layers = new PanelPainter?[32];

    private PanelPainter(int layer)
    {
        Layer = layer;
        DrawSources.Add(this);
    }

    public int Layer { get; }

    public static IReadOnlyList<DrawPanel> All => Panels;

    public static void Add(DrawPanel panel) => Panels.Add(panel);

    public static void Remove(DrawPanel panel) => Panels.Remove(panel);

    /// <summary>Which of two panels that rank alike covers the other.</summary>
    public static bool IsLater(DrawPanel? panel, DrawPanel? other) => Panels.IndexOf(panel!) > Panels.IndexOf(other!);

    /// <summary>Once a frame, before anything is drawn.</summary>
    public static void Refresh()
    {
        PixelGrid.Measure();
        var sheet = GlyphSheet.Shared.Generation;
        BringUpToDate();
        // The letters' picture was full and started anew: labels already done hold places in the old one.
        if (sheet != GlyphSheet.Shared.Generation)
            BringUpToDate();
        for (var i = 1; i < Panels.Count; i++)
        {
            var panel = Panels[i];
            var rank = panel.Rank;
            var place = i;
            for (; place > 0 && Panels[place - 1].Rank.CompareTo(rank) > 0; place--)
                Panels[place] = Panels[place - 1];
            Panels[place] = panel;
        }
    }

    private static void BringUpToDate()
    {
        for (var i = 0; i < Panels.Count; i++)
        {
            var panel = Panels[i];
            panel.BringUpToDate();
            Layers[panel.Layer] ??= new PanelPainter(panel.Layer);
        }
    }

    public void Draw(DrawList list)
    {
        foreach (var panel in Panels)
        {
            if (panel.Layer == Layer)
                panel.Draw(list);
        }
    }
}
