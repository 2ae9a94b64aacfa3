/*
 * Turns each Being into a mesh, its clips and a template written as text. List only names them and
 * puts the work off into functions, so no body is built until one of these is called. Make then
 * adds the body and the recorded motions, and Write refers to them by the names they were added
 * under, with WriteBone going down the skeleton.
 */
using System.Globalization;
using System.Text;
using Sample.Art;

namespace Sample.Builder;

/// <summary>Creatures and people with their bodies, bones and movements, as templates that the game can copy.</summary>
public sealed class BeingMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List()
    {
        foreach (var (name, _, make) in Being.Creatures)
            yield return ($"Art/Creatures/{name}", result => Make(make(), $"Art/Creatures/{name}", result));
        foreach (var look in Person.Looks)
            yield return ($"Art/People/{look.Name}", result => Make(Person.Make(look), $"Art/People/{look.Name}", result));
        foreach (var (name, make) in Person.Parts)
            yield return ($"Art/People/{name}", result => Make(make(), $"Art/People/{name}", result));
    }

    private static void Make(Being being, string source, Import result)
    {
        result.Add(being.Body.ToMesh(being.Rig), "body");
        // A list, because the clips are gone through twice, here and in Write, and should be
        // recorded once.
        var clips = MotionRecorder.Record(being.Rig, being.Motions).ToList();
        foreach (var clip in clips)
            result.Add(clip, clip.Name);
        result.AddTemplate(source, Write(being, source, clips));
    }

    private static string Write(Being being, string source, List<AnimationClip> clips)
    {
        var bones = being.Rig.Bones;
        var text = new StringBuilder();
        // The names have to match those given in Make, and one motion must be called Idle. Numbers
        // keep their decimal point in any culture, since commas separate the fields. The capsule's
        // centre lies at half its height, so its foot is at the origin. The blank last row ends
        // the line of bones, so that the first bone starts on its own.
        text.Append(CultureInfo.InvariantCulture, $"""
            "{being.Name}"
              layer: 9
              [Animation] clip: {source}/Idle
                clips: {string.Join(", ", clips.Select(clip => $"{source}/{clip.Name}"))}
              [CapsuleCollider] center: 0 {being.Height / 2} 0, radius: {being.Radius}, height: {being.Height}
              Body
                layer: 9
                [SkinnedRenderer] mesh: {source}/body, sharedMaterials: Art/Materials/living
                  bones: {string.Join(", ", bones.Select(bone => bone.Path))}

            """);
        // Bones without a parent stand beside Body, at the same depth.
        foreach (var bone in bones.Where(bone => bone.Parent < 0))
            WriteBone(text, being.Rig, bone, 2);
        return text.ToString();
    }

    private static void WriteBone(StringBuilder text, Rig rig, Rig.Bone bone, int indent)
    {
        var place = rig.Local(bone);
        text.Append(' ', indent).Append(CultureInfo.InvariantCulture, $"\"{bone.Name}\"\n");
        text.Append(' ', indent + 2).Append(CultureInfo.InvariantCulture, $"position: {place.x} {place.y} {place.z}\n");
        if (bone.Turn != 0)
            text.Append(' ', indent + 2).Append(CultureInfo.InvariantCulture, $"rotation: 0 {bone.Turn} 0\n");
        text.Append(' ', indent + 2).Append("layer: 9\n");
        var index = rig.Bones.IndexOf(bone);
        // Parent is an index into Bones. Each level goes two deeper: a root at 2 has both its
        // fields and its children at 4.
        foreach (var child in rig.Bones.Where(child => child.Parent == index))
            WriteBone(text, rig, child, indent + 2);
    }
}
