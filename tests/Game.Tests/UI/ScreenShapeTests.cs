/*
 * Checks that the corner anchors of the UI root land on the screen's corners for several aspect
 * ratios. QVAdapt fits the root to the camera, one step lets the layout settle, and the anchors'
 * world positions are then projected back to pixels.
 */
namespace Game.Tests;

public class ScreenShapeTests
{
    [Theory]
    [InlineData(1138, 640)]
    [InlineData(1024, 768)]
    [InlineData(2340, 1080)]
    public void Panels_of_the_corners_stand_in_the_corners_of_any_screen(int width, int height)
    {
        using var folders = new DataFolders();
        Screen.Start(width, height);
        try
        {
            var camera = new SceneObject("UI Camera") { Position = new Vector3(0, 0, -1000) }.AddComponent<Camera>();
            (camera.Orthographic, camera.OrthographicSize) = (true, 320);
            // The root is created asleep so that Fit and the anchors are in place before it wakes.
            var owner = SceneObject.CreateAsleep("UI Root");
            var root = owner.AddComponent<WeUIRoot>();
            root.Fit = FitMode.Height;
            foreach (var corner in (EUIAnchor[])[EUIAnchor.eTop_Left, EUIAnchor.eBottom_Right])
                root.UIAnchors[(int)corner] = new SceneObject($"{corner}", owner);
            owner.Wake();
            new QVAdapt().Init(camera, root);
            Host.Step();

            // Screen y counts from the bottom, so the top left corner is (0, height).
            Assert.Equal((0f, height), OnScreen(EUIAnchor.eTop_Left));
            Assert.Equal((width, 0f), OnScreen(EUIAnchor.eBottom_Right));

            (float, float) OnScreen(EUIAnchor corner)
            {
                var point = camera.WorldToScreen(root.UIAnchors[(int)corner]!.Position);
                return (MathF.Round(point.x), MathF.Round(point.y));
            }
        }
        finally
        {
            // The screen size is global and would otherwise carry over into later tests.
            Screen.Start(1138, 640);
        }
    }
}
