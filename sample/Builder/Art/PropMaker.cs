/*
 * Makes clickable props, invisible click places, weapons, and a few bare meshes. List pairs each
 * name with a callback, and the model is built inside it, so nothing is modelled for an asset that
 * the catalog already has. Make and MakeWeapon add the mesh as "body" and then a template that
 * refers to it by its full path; MakePlace writes colliders only. Props, places and lanterns share
 * the prefix Art/Props, so their keys must differ from one another.
 */
using System.Globalization;
using Sample.Art;

namespace Sample.Builder;

/// <summary>Things that stand in the world by themselves and can be clicked, and the sky that all levels share.</summary>
public sealed class PropMaker : IAssetMaker
{
    /// <summary>
    /// Radius and Height shape the capsule that takes the click, not the model, so a model that
    /// changes its size needs new numbers here. "nothing" has an empty model but still a capsule,
    /// 1.7 high, that can be clicked.
    /// </summary>
    private static readonly Dictionary<string, (Func<Model> Make, float Radius, float Height)> props = new()
    {
        ["portal"] = (Props.Portal, 1.4f, 3),
        ["letterbox"] = (Props.LetterBox, 0.4f, 1.5f),
        ["berries"] = (Plants.BerryBush, 0.9f, 0.8f),
        ["lampstand"] = (Props.Lampstand, 0.9f, 0.2f),
        ["signpost"] = (Props.Signpost, 0.5f, 1.7f),
        ["lighthouse_lamp"] = (Landmarks.LighthouseLamp, 0.5f, 0.8f),
        ["lighthouse_door"] = (Landmarks.LighthouseDoor, 0.4f, 0.8f),
        ["ferry"] = (Landmarks.Ferry, 1.2f, 2),
        ["nothing"] = (static () => new Model(), 0.3f, 1.7f),
    };

    /// <summary>Where scenery can be clicked: how near one comes to its middle, and what the pointer meets.</summary>
    private static readonly Dictionary<string, (float Radius, float Height, Vector3 Size)> places = new()
    {
        ["door"] = (0.3f, 1.7f, new(1, 1.8f, 0.7f)),
        ["trace"] = (1.2f, 1, new(2, 0.9f, 2)),
        ["landmark"] = (1.8f, 2.2f, new(3.8f, 4.2f, 3.8f)),
    };

    public IEnumerable<(string Name, Action<Import> Make)> List()
    {
        foreach (var (name, prop) in props)
            yield return ($"Art/Props/{name}", result => Make(name, prop.Make(), prop.Radius, prop.Height, result));
        foreach (var (name, place) in places)
            yield return ($"Art/Props/{name}", result => MakePlace(name, place.Radius, place.Height, place.Size, result));
        foreach (var (name, make) in Weapons.All)
            yield return ($"Art/Weapons/{name}", result => MakeWeapon(name, make(), result));
        yield return ("Art/Props/lighthouse_beam", static result => result.Add(Landmarks.LighthouseBeam().ToMesh()));
        // The lanterns reuse the models of two goods, looked up by their key in Goods.All. A key
        // that is missing there throws inside the callback, which the catalog reports as an error
        // of that asset.
        foreach (var (name, item) in new[] { ("paper_lantern", "6001"), ("brass_lantern", "6002") })
            yield return ($"Art/Props/{name}", result => result.Add(Goods.All[item]().ToMesh()));
        yield return ("Art/Levels/sky", static result => result.Add(Sky()));
    }

    /// <summary>
    /// The capsule's centre is put at half its height, so that its foot rests on the object's
    /// origin: the portal, 3 high, gets its centre at 1.5. The invariant culture keeps the decimal
    /// point, since a comma would spoil the template on some machines.
    /// </summary>
    private static void Make(string name, Model model, float radius, float height, Import result)
    {
        result.Add(model.ToMesh(), "body");
        result.AddTemplate(name, string.Create(CultureInfo.InvariantCulture, $"""
            {name}
              layer: 9
              [CapsuleCollider] center: 0 {height / 2} 0, radius: {radius}, height: {height}
              Body
                layer: 9
                [MeshRenderer] mesh: Art/Props/{name}/body, sharedMaterials: Art/Materials/crowns
            """));
    }

    /// <summary>
    /// The capsule and the box are sized apart but both stand on the origin: for "door" the
    /// capsule's centre is at 0.85 and the box's at 0.9.
    /// </summary>
    private static void MakePlace(string name, float radius, float height, Vector3 size, Import result) =>
        result.AddTemplate(name, string.Create(CultureInfo.InvariantCulture, $"""
            {name}
              layer: 9
              [CapsuleCollider] center: 0 {height / 2} 0, radius: {radius}, height: {height}
              [BoxCollider] center: 0 {size.y / 2} 0, size: {size.x} {size.y} {size.z}
            """));

    private static void MakeWeapon(string name, Model model, Import result)
    {
        result.Add(model.ToMesh(), "body");
        result.AddTemplate(name, $"""
            {name}
              layer: 9
              [MeshRenderer] mesh: Art/Weapons/{name}/body, sharedMaterials: Art/Materials/living
            """);
    }

    private static Mesh Sky() => new Model().Ball(0, Vector3.Zero, 10, Color.White, 12).ToMesh();
}
