/*
 * Shows a room lit by its own light maps, with a creature in it and a switch for the baked light.
 * Build places both and lets the switch either apply the light maps stored with the room or detach
 * its renderers from them. Check first expects the light to be there, then clicks the switch and
 * expects it gone.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>A room with baked light, which its template brings along.</summary>
public sealed class RoomPage : IGalleryPage
{
    public string Title => "Room";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var stage = new GalleryStage(parent, kit, GalleryStage.Pack("room", ["Art/Levels/Room", "Art/Creatures/Cindle"],
            new Builder.MaterialMaker(), new Builder.RoomMaker(), new GalleryStage.Chosen(new Builder.BeingMaker(), "Cindle")));
        stage.Camera.Background = GallerySkin.Night;
        stage.Look(new Vector3(-4.4f, 3.9f, 6.6f), new Vector3(0.15f, 0.6f, -0.1f), 37);
        // The light of the living, and of the room when its own is switched off.
        var lamp = new SceneObject("Light", stage.Root) { LocalEulerAngles = new Vector3(35, -70, 0) }.AddComponent<Light>();
        (lamp.Color, lamp.CastsShadows) = (new Color(0.95f, 0.6f, 0.4f), false);
        var room = stage.Place("Art/Levels/Room");
        var cindle = stage.Place("Art/Creatures/Cindle", new Vector3(-0.3f, 0.04f, 0.5f));
        cindle.LocalEulerAngles = new Vector3(0, -25, 0);
        cindle.GetComponent<Animation>()!.Play("Idle");

        var baked = kit.Toggle(parent, "Baked light", -60, -220);
        // Set before the handler is attached, so nothing is applied here. The first light has to
        // come with the placed room, which Check confirms.
        baked.Value = true;
        baked.Changed += () =>
        {
            // The room's component keeps the light maps while the switch is off, so they can be
            // applied again from it.
            var light = room.GetComponent<PrefabLightmapData>()!;
            if (baked.Value)
                PrefabLightmapData.ApplyLightmaps(light.m_RendererInfo, light.m_Lightmaps, light.m_Lightmaps2);
            else
                room.GetComponentsInChildren<MeshRenderer>().ForEach(static part => part.LightMapIndex = -1);
        };
    }

    public IEnumerable Check(GalleryUser user)
    {
        // The same renderers are tested before and after the click.
        var parts = SceneObject.FindActive<PrefabLightmapData>()!.Owner.GetComponentsInChildren<MeshRenderer>();
        user.Expect(parts.TrueForAll(static part => LightMap.Scene[part.LightMapIndex].Color != null), "the room should bring its light");
        foreach (var step in user.Click(user.Find<Toggle>("Baked light").Owner))
            yield return step;
        user.Expect(parts.TrueForAll(static part => part.LightMapIndex < 0), "the switch should take it away");
    }
}
