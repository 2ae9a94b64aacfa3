/*
 * Puts a RouteBoard and three buttons on a gallery page and tests them with simulated clicks.
 * Build adds the board to the page's own object, which is where Check later fetches it. Check's
 * steps build on one another: open ground, a wall, the walk round it, the closed gap and the
 * clearing, so their order matters.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>A walk grid: click cells to build walls and watch the route, then send the star along it.</summary>
public sealed class RoutePage : IGalleryPage
{
    public string Title => "Route";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var board = parent.AddComponent<RouteBoard>();
        board.Build(kit);
        kit.Button(parent, "Walk", -330, -262, 160, board.Walk);
        kit.Button(parent, "Wall", -150, -262, 160, board.BuildWall, "button_leaf");
        kit.Button(parent, "Clear", 30, -262, 160, board.Clear, "button_calm");
    }

    public IEnumerable Check(GalleryUser user)
    {
        var board = user.Page.GetComponent<RouteBoard>()!;
        // One waypoint means a straight crossing; the pattern also fails on a null Route, so
        // having no route at all does not pass.
        user.Expect(board.Route is { Count: 1 }, "open ground should be crossed in one go");
        foreach (var step in user.Click(user.Find<Button>("Wall").Owner))
            yield return step;
        user.Expect(board.Route is { Count: > 1 }, "a wall should be walked round");
        foreach (var step in user.Click(user.Find<Button>("Walk").Owner))
            yield return step;
        foreach (var step in GalleryUser.Wait(400))
            yield return step;
        user.Expect(board.IsAtTarget, "the star should arrive");

        // Cells 9, 0 closes the wall's gap.
        foreach (var step in user.Click(user.Find<Button>("9,0").Owner))
            yield return step;
        user.Expect(board.Route is { } route && route[^1].x < 9, "behind a closed wall the route should end before it");
        foreach (var step in user.Click(user.Find<Button>("Clear").Owner))
            yield return step;
        user.Expect(board.Route is { Count: 1 }, "cleared ground should be open again");
    }
}
