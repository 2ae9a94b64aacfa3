/*
 * Checks that a tip opens wholly on the screen wherever the pointer is, and that the click which
 * closes it reaches nothing underneath. A camera, a root and a screen-wide clickable ground are
 * set up, then the tip is announced through the OnCreated signal and opened through Show. Clicks
 * come from a scripted pointer, and the ground counts the ones it hears.
 */
namespace Game.Tests;

public class TipTests
{
    private sealed class Tip : TipBaseMediator<TipBaseView>;

    [Theory]
    [InlineData(1138, 640)]
    [InlineData(1024, 768)]
    [InlineData(1920, 1080)]
    public void A_tip_opens_inside_any_screen_and_the_next_click_closes_it_and_nothing_else(int width, int height)
    {
        using var folders = new DataFolders();
        var user = new ScriptedInput();
        Input.Source = user;
        Screen.Start(width, height);
        try
        {
            var camera = new SceneObject("UI Camera") { Position = new Vector3(0, 0, -1000) }.AddComponent<Camera>();
            (camera.Orthographic, camera.OrthographicSize, camera.Far) = (true, 320, 3000);
            var root = new SceneObject("UI Root") { Layer = WidgetEvents.WidgetLayer }.AddComponent<WeUIRoot>();
            QVAdapt.instance.Init(camera, root);
            // The root gets a frame to take its size before ScreenFit is given it.
            Host.Step();
            ScreenFit.instance.Init(null, camera, root);

            // Something to touch everywhere, which must hear no click that is meant for the tip.
            var clicks = 0;
            var ground = new SceneObject("Ground", root.Owner) { LocalScale = new Vector3(320, 320, 320) };
            ground.AddComponent<DrawPanel>();
            ground.AddComponent<BoxCollider>().Size = new Vector3(4000, 4000, 0);
            EventListener.Get(ground).Clicked = _ => clicks++;

            const uint panel = 900;
            GameInstance.ui.RegiestUI(panel, new Tip(), EUIAnchor.eCenter, 0);
            var view = MakeTip(root.Owner);
            view.PanelKey = panel;
            GameInstance.signals.commanUI.OnCreated.Dispatch(view, panel, 0, []); // as its template does
            Host.Step(5);
            // Seven points along the screen's border, where a tip placed at the pointer would
            // stick out.
            foreach (var (x, y) in new[] { (1, 1), (width / 2, 1), (width - 2, 1), (width - 2, height / 2), (width - 2, height - 2), (1, height - 2), (1, height / 2) })
            {
                // The tip is closed here, so this click reaches the ground and also leaves the
                // pointer where the tip is to open.
                Click(x, y);
                GameInstance.signals.commanUI.Show.Dispatch(panel, []);
                Host.Step(5);
                Assert.True(view.activeSelf);
                var corners = new Vector3[4];
                view.m_bg!.GetWorldCorners(corners);
                foreach (var corner in corners)
                {
                    var point = camera.WorldToScreen(corner);
                    Assert.InRange(point.x, -1, width + 1);
                    Assert.InRange(point.y, -1, height + 1);
                }
                var before = clicks;
                // This click must close the tip without raising the ground's count.
                Click(width / 2, 2);
                Host.Step(5);
                Assert.False(view.activeSelf);
                Assert.Equal(before, clicks);
            }
            // One click per point got through, the opening one; the seven closing clicks did not.
            Assert.Equal(7, clicks);
        }
        finally
        {
            Screen.Start(1138, 640);
        }

        // Move, press and release get a frame of their own, since input is read once per frame and
        // changes made within one frame would merge.
        void Click(int x, int y)
        {
            user.Pointer = new Vector2(x, y);
            Host.Step();
            user.Press();
            Host.Step();
            user.Release();
            Host.Step();
        }
    }

    private static TipBaseView MakeTip(SceneObject root)
    {
        var owner = new SceneObject("Tip", root);
        owner.AddComponent<DrawPanel>().Depth = 10;
        var view = owner.AddComponent<TipBaseView>();
        view.m_bg = new SceneObject("Background", owner).AddComponent<Sprite>();
        view.m_bg.SetSize(320, 180);
        return view;
    }
}
