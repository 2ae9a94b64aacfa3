/*
 * Builds a small scene that Lua drives: five grey flames with trigger volumes, a moth with a
 * collider and a label. Boot readies the script machine before any object is made, and Build ends
 * by handing the page's object to the script. Check then reads the outcome from the sprites' Gray
 * flags and the label's text, and finds label and row by the names given in Build.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Scene objects whose behaviour lives in LanternWalk.lua: a moth flies, lanterns light up, a label counts.</summary>
public sealed class ScriptsPage : IGalleryPage
{
    public string Title => "Scripts";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        Boot();
        kit.Label(parent, "The moth and the lanterns", 0, 250, 860, 40, 30, GallerySkin.Coral).FontStyle = FontStyle.Bold;
        kit.Label(parent, "No lantern is lit", 0, -200, 860, 36, 24, GallerySkin.Ink).Owner.Name = "Count";

        var row = new SceneObject("Lanterns", parent);
        for (var i = 0; i < 5; i++)
        {
            // Centres the row on x 0: index 0 stands at (0 - 2) * 160 = -320 and index 4 at 320.
            var flame = kit.Sprite(row, "flame", (i - 2) * 160, 20, 80, 80, 1);
            (flame.Kind, flame.Gray) = (SpriteKind.Simple, true);
            WidgetCollider.Add(flame.Owner);
            flame.Owner.GetComponent<BoxCollider>()!.IsTrigger = true;
            var volume = flame.Owner.AddComponent<QVLuaTrigger>();
            (volume.luaName, volume.ID) = ("Lantern", (uint)i);
        }

        var moth = kit.Sprite(parent, "moon", 0, 100, 40, 40, 3);
        (moth.Kind, moth.Owner.Name) = (SpriteKind.Simple, "Moth");
        moth.Owner.AddComponent<BoxCollider>().Size = new Vector3(20, 20, 1);
        moth.Owner.AddComponent<QVLuaComponent>().table = "Moth";
        // Comes last so that lanterns, moth and label already stand under the parent when the
        // script opens.
        LuaHook.Call("LanternWalk.Open", parent);
    }

    public IEnumerable Check(GalleryUser user)
    {
        var count = user.Find<Label>("Count");
        var lanterns = user.Page.Find("Lanterns")!;
        foreach (var step in GalleryUser.Wait(400))
            yield return step;
        user.Expect(lanterns.Children.All(lantern => !lantern.GetComponent<Sprite>()!.Gray), "the moth should have lit every lantern on its way");
        user.Expect(count.Text == "5 lanterns are lit", $"the label should count five lanterns, not say '{count.Text}'");
        foreach (var step in user.Click(lanterns.GetChild(2)))
            yield return step;
        user.Expect(lanterns.GetChild(2).GetComponent<Sprite>()!.Gray, "a touch should put a lantern out");
    }

    /// <summary>The boot's own order, without its workers.</summary>
    private static void Boot()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "Scripts") + "/";
        if (!Util.luaPaths.Contains(folder))
            Util.luaPaths.Add(folder);
        var scripts = LuaScriptMgr.Instance;
        // Start-up runs only while no Main function is known, so later visits skip it and just run
        // LanternWalk again.
        if (!scripts.IsFuncExists("Main"))
        {
            scripts.DoFile("System.Wrap");
            foreach (var name in scripts.GetWrapLists())
                scripts.CallLuaFunction((string)name!, []);
            scripts.PreStart();
            scripts.Start();
        }

        scripts.DoFile("Gallery.LanternWalk");
    }
}
