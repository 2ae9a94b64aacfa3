/*
 * Shows easing curves as stars racing along parallel tracks, beside two endless tweens and a panel
 * that can be switched on. Build names each star after its curve, and that name is the only link
 * by which Run and Check find it again. Run sends all the stars off together, and Check compares
 * them on the way and at the end, then tries the panel.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Tweens side by side, one for each curve, and the immediate-mode panel.</summary>
public sealed class MotionPage : IGalleryPage
{
    /// <summary>
    /// The order here is the order of the rows, from the top down. Check looks up Linear and
    /// OutCubic by name, so these two must stay.
    /// </summary>
    private static readonly Ease[] Shown =
    [
        Ease.Linear, Ease.OutSine, Ease.InOutQuad, Ease.OutCubic, Ease.InOutQuint, Ease.OutExpo, Ease.OutCirc,
        Ease.OutElastic, Ease.OutBack, Ease.OutBounce,
    ];

    public string Title => "Motion";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        for (var i = 0; i < Shown.Length; i++)
        {
            var y = 250 - i * 40;
            kit.Label(parent, Shown[i].ToString(), -360, y, 140, 28, 18, GallerySkin.Ink).Alignment = TextAlignment.Left;
            kit.Sprite(parent, "track", 70, y, 640, 8, 0);
            var runner = kit.Sprite(parent, "star", -230, y, 34, 34, 2);
            (runner.Kind, runner.Owner.Name) = (SpriteKind.Simple, Shown[i].ToString());
        }
        kit.Button(parent, "Run", -330, -210, 160, () => Run(parent));
        kit.Button(parent, "Tools", -150, -210, 160, () => ToggleTools(parent), "button_leaf");
        var turning = kit.Sprite(parent, "leaf", 30, -210, 60, 60, 2);
        turning.Kind = SpriteKind.Simple;
        var turn = turning.Owner.AddComponent<RotationTween>();
        (turn.To, turn.Style, turn.Duration) = (new Vector3(0, 0, -360), TweenStyle.Loop, 3);
        var moon = kit.Sprite(parent, "moon", 130, -210, 60, 60, 2);
        moon.Kind = SpriteKind.Simple;
        var fade = moon.Owner.AddComponent<AlphaTween>();
        (fade.From, fade.To, fade.Style, fade.Ease) = (0.15f, 1, TweenStyle.PingPong, Ease.InOutSine);
        parent.AddComponent<GalleryTools>().Enabled = false;
    }

    public IEnumerable Check(GalleryUser user)
    {
        foreach (var step in user.Click(user.Find<Button>("Run").Owner))
            yield return step;
        foreach (var step in GalleryUser.Wait(30))
            yield return step;
        // A third of the way through the 1.5 seconds, the steady star is at -230 + 600 / 3 = -30,
        // while OutCubic has covered about 0.70 of the way and is near 192. The range leaves room
        // for uneven timing.
        var linear = user.Page.FindDeep("Linear")!.LocalPosition.x;
        var bouncing = user.Page.FindDeep("OutCubic")!.LocalPosition.x;
        user.Expect(linear is > -60 and < 120 && bouncing > linear, "half-way the slowing star should be ahead of the steady one");
        foreach (var step in GalleryUser.Wait(80))
            yield return step;
        // Curves that overshoot or swing must still end on 370 itself, hence the comparison
        // without tolerance.
        foreach (var ease in Shown)
            user.Expect(user.Page.FindDeep(ease.ToString())!.LocalPosition.x == 370, $"{ease} should arrive exactly");

        foreach (var step in user.Click(user.Find<Button>("Tools").Owner))
            yield return step;
        var tools = user.Page.GetComponent<GalleryTools>()!;
        foreach (var step in Touch(user, tools.ButtonPlace))
            yield return step;
        user.Expect(tools.Pressed == 1, $"a button of the tools should answer once, not {tools.Pressed} times");
        foreach (var step in user.Click(user.Find<Button>("Tools").Owner))
            yield return step;
    }

    private static IEnumerable Touch(GalleryUser user, Vector2 fromTop)
    {
        // The place is measured from the top and the pointer from the bottom: at height 640, 100
        // becomes 540.
        user.Input.Pointer = new Vector2(fromTop.x, Screen.Height - fromTop.y);
        yield return null;
        user.Input.Press();
        yield return null;
        yield return null;
        user.Input.Release();
        yield return null;
        yield return null;
    }

    private static void Run(SceneObject page)
    {
        foreach (var ease in Shown)
        {
            var runner = page.FindDeep(ease.ToString())!;
            // A tween still running from an earlier press would pull the star against the new one,
            // so it is ended before the star goes back.
            Tweens.Kill(runner);
            runner.LocalPosition = runner.LocalPosition with { x = -230 };
            Tweens.MoveLocalX(runner, 370, 1.5f).SetEase(ease);
        }
    }

    private static void ToggleTools(SceneObject page)
    {
        var tools = page.GetComponent<GalleryTools>()!;
        tools.Enabled = !tools.Enabled;
    }
}
