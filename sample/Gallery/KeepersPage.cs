/*
 * Puts a StageKeeper into the client's world and gives it two rows of buttons for its looks,
 * mounts and moves. Build attaches a ClientView, whose Opened callback places the camera and lets
 * the keeper appear and whose Closed callback makes it leave; where no such view is possible, only
 * a hint is shown. Check waits for the world, rushes the keeper through many changes, then tests
 * how it sits, dismounts and cleans up after itself. Buttons, callbacks and Check all work on the
 * one keeper that Build made.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>A player in the client's own world: changes clothes, rides, hides, comes and goes.</summary>
public sealed class KeepersPage : IGalleryPage
{
    private static readonly (string Title, ushort Mount)[] mounts = [("On foot", 0), ("Cloud", 1), ("Goat", 2), ("Kite", 3), ("Snail", 4)];
    private static readonly EAnimName[] moves = [EAnimName.Idle, EAnimName.Run, EAnimName.Attack1, EAnimName.Cast];

    private StageKeeper keeper = new();

    public string Title => "Keepers";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        if (!ClientView.IsPossible)
        {
            kit.Label(parent, "Keepers show when the sample world is built: start \"./run gallery\".", 0, 0, 800, 40, 24, GallerySkin.Ink);
            return;
        }
        // GalleryScene lays this backdrop on the page before it calls Build, so it is there to be
        // found; hidden, it leaves the world behind the page in sight.
        parent.Find("panel")!.SetActive(false);
        keeper = new StageKeeper();
        var view = parent.AddComponent<ClientView>();
        view.Closed = keeper.Leave;
        view.Opened = () =>
        {
            var rig = QVCamera.instance.mainTransform!;
            rig.Position = new Vector3(0, 3.4f, 9);
            rig.LookAt(new Vector3(0, 0.5f, 0));
            QVCamera.instance.ChangeFOV(60);
            keeper.Appear();
        };

        (string, Action)[] changes =
        [
            ("Body", keeper.ChangeBody), ("Head", keeper.ChangeHead), ("Weapon", keeper.ChangeWeapon), ("Ring", keeper.Select), ("Stray", keeper.ChangeStray),
            ("Hide", () => keeper.Show(false)), ("Show", () => keeper.Show(true)), ("Leave", keeper.Leave), ("Appear", keeper.Appear),
        ];
        Row(-270, "button", changes);
        // The button titles come from the mounts and the names of the moves, and Check finds "On
        // foot" by its title.
        Row(-218, "button_leaf", [.. mounts.Select(mount => (mount.Title, (Action)(() => keeper.Ride(mount.Mount)))),
            .. moves.Select(move => (move.ToString(), (Action)(() => keeper.Do(move))))]);

        void Row(float y, string look, (string Title, Action Clicked)[] buttons)
        {
            // Centres the row around zero: nine buttons stand from -408 to 408 in steps of 102,
            // and a width of 98 leaves gaps of 4.
            for (var i = 0; i < buttons.Length; i++)
                kit.Button(parent, buttons[i].Title, (i - (buttons.Length - 1) / 2f) * 102, y, 98, buttons[i].Clicked, look);
        }
    }

    public IEnumerable Check(GalleryUser user)
    {
        var view = user.Page.GetComponent<ClientView>()!;
        // Gives the world up to 2000 frames to open, so that a world that stays shut ends in a
        // complaint and not in an endless wait.
        for (var i = 0; i < 2000 && !view.IsReady; i++)
            yield return null;
        user.Expect(view.IsReady, "the client's world should open");
        if (!view.IsReady)
            yield break;
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        // The count without the keeper is the measure for the leftovers at the end.
        var before = Leave();

        // Everything at once, then gone before it has loaded.
        keeper.Appear();
        // No frame passes between these rides, so each follows before the last could settle; the
        // Snail is the final choice and should still be ridden after the next Appear.
        foreach (var mount in mounts)
            keeper.Ride(mount.Mount);
        keeper.ChangeWeapon();
        keeper.ChangeWeapon();
        foreach (var step in GalleryUser.Wait(3))
            yield return step;
        keeper.Leave();

        keeper.Appear();
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        var (mounted, rider) = (keeper.Model!.mountModel!, keeper.Model.mainModel!);
        user.Expect(rider.Parent == mounted.GetSkeleton(ESkeleton.eMount), "the keeper should sit on the saddle");
        // For directions of length one, a dot product above 0.9 means less than about 26 degrees
        // apart.
        user.Expect(Vector3.Dot(rider.GetSkeleton(ESkeleton.eRealModel)!.Forward, mounted.GetSkeleton(ESkeleton.eRealModel)!.Forward) > 0.9f,
            "the keeper should look where the mount goes");
        user.Expect(keeper.Model.Head?.Owner.Find("2D/Name")?.GetComponent<Label>()?.Text == "Ash", "the board should bear the name");
        foreach (var step in user.Click(user.Find<Button>("On foot").Owner))
            yield return step;
        user.Expect(keeper.Model.mountModel == null && Math.Abs(rider.Position.y) < 0.01f, "the keeper should stand on the ground again");
        Leave();
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        user.Expect(SceneObject.CountAll() == before, $"{SceneObject.CountAll() - before} objects were left behind");
        // Brings the keeper back, so that the page is not left empty after the count.
        keeper.Appear();

        int Leave()
        {
            keeper.Leave();
            return SceneObject.CountAll();
        }
    }
}
