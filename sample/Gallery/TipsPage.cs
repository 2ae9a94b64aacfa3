using System.Collections;

namespace Sample.Gallery;

/// <summary>Tips open beside the pointer, stay on the screen, and go with the next click.</summary>
public sealed class TipsPage : IGalleryPage
{
    /// <summary>Says the name of what was touched.</summary>
    private sealed class CharmTip : TipBaseMediator<TipBaseView>
    {
        public override void OnShow(object?[]? args)
        {
            base.OnShow(args);
            var (name, about) = charms[touched];
            View!.m_bg!.Owner.Find("Name")!.GetComponent<Label>()!.Text = name;
            View.m_bg.Owner.Find("About")!.GetComponent<Label>()!.Text = about;
        }
    }

    private const uint Panel = 90001;

    private static readonly (string Name, string About)[] charms =
    [
        ("Flame", "Warm to the touch, and a little ticklish."), ("Drop", "It fell from a cloud that was looking for its mother."),
        ("Leaf", "Points north when nobody watches."), ("Star", "Wish first, ask afterwards."), ("Moon", "Half of it is still up there."),
    ];

    private static int touched;

    public string Title => "Tips";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        kit.Label(parent, "Touch a charm, even at the edge", 0, 262, 700, 34, 26, GallerySkin.Coral).FontStyle = FontStyle.Bold;
        string[] icons = ["flame", "drop", "leaf", "star", "moon"];
        for (var i = 0; i < 28; i++)
        {
            var charm = i % icons.Length;
            var cell = kit.Sprite(parent, "cell", (i % 7 - 3) * 128, 172 - i / 7 * 134, 92, 92, 1);
            cell.Owner.Name = $"Charm {i}";
            kit.Sprite(cell.Owner, icons[charm], 0, 0, 56, 56, 2).Kind = SpriteKind.Simple;
            WidgetCollider.Add(cell.Owner);
            EventListener.Get(cell.Owner).Clicked = _ =>
            {
                touched = charm;
                GameInstance.signals.commanUI.Show.Dispatch(Panel, []);
            };
        }
        BuildTip(kit);
    }

    private static void BuildTip(WidgetKit kit)
    {
        var root = UiRoot.First!;
        ScreenFit.instance.Init(null, Camera.ForLayer(WidgetEvents.WidgetLayer), root);
        var owner = new SceneObject("Tip", root.Owner);
        owner.AddComponent<DrawPanel>().Depth = 50;
        var view = owner.AddComponent<TipBaseView>();
        view.PanelKey = Panel;
        view.m_bg = kit.Sprite(owner, "sheet_night", 0, 0, 320, 150);
        var name = kit.Label(view.m_bg.Owner, "", 0, 30, 260, 30, 23, GallerySkin.Gold, 1);
        (name.Owner.Name, name.FontStyle) = ("Name", FontStyle.Bold);
        kit.Label(view.m_bg.Owner, "", 0, -16, 250, 50, 18, GallerySkin.Cream, 1).Owner.Name = "About";
        GameInstance.ui.RegiestUI(Panel, new CharmTip(), EUIAnchor.eCenter, 0);
        GameInstance.signals.commanUI.OnCreated.Dispatch(view, Panel, 0, []);
    }

    public IEnumerable Check(GalleryUser user)
    {
        var tip = UiRoot.First!.Owner.Find("Tip")!;
        foreach (var corner in (int[])[0, 6, 21, 27])
        {
            foreach (var step in user.Click(user.Page.Find($"Charm {corner}")!).Cast<object>().Concat(GalleryUser.Wait(3).Cast<object>()))
                yield return step;
            user.Expect(tip.ActiveSelf, "a touched charm should open its tip");
            var background = tip.GetComponent<TipBaseView>()!.m_bg!;
            var (low, high) = (user.PointOf(background.Owner, -160, -75), user.PointOf(background.Owner, 160, 75));
            user.Expect(low.x >= -1 && low.y >= -1 && high.x <= Screen.Width + 1 && high.y <= Screen.Height + 1, "the tip should lie on the screen");
            foreach (var step in user.Click(user.Page.Find("Charm 10")!).Cast<object>().Concat(GalleryUser.Wait(3).Cast<object>()))
                yield return step;
            user.Expect(!tip.ActiveSelf, "the next click should close it, and open no other");
        }
    }
}
