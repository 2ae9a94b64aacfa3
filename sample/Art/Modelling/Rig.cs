namespace Sample.Art;

/// <summary>The bones of a model in its first pose: each upright at its joint.</summary>
public sealed class Rig
{
    /// <param name="Turn">Degrees round the upright axis.</param>
    public sealed record Bone(string Name, int Parent, Vector3 Position, string Path, float Turn = 0);

    public List<Bone> Bones { get; } = [];

    /// <summary>The number of a bone by name.</summary>
    public int this[string name]
    {
        get
        {
            var index = Bones.FindIndex(bone => bone.Name == name);
            return index >= 0 ? index : throw new ArgumentException($"the rig has no bone '{name}'");
        }
    }

    public bool Has(string name) => Bones.Exists(bone => bone.Name == name);

    public Vector3 At(string name) => Bones[this[name]].Position;

    /// <summary>Adds a bone at a place in the model's space.</summary>
    public int Add(string name, string? parent, Vector3 position, float turn = 0)
    {
        var above = parent == null ? -1 : this[parent];
        Bones.Add(new Bone(name, above, position, above < 0 ? name : $"{Bones[above].Path}/{name}", turn));
        return Bones.Count - 1;
    }

    /// <summary>Adds "L" and "R" bones: the place is that of the right one; "#" in the names becomes the side.</summary>
    public void AddPair(string name, string parent, Vector3 right)
    {
        Add(name.Replace('#', 'R'), parent.Replace('#', 'R'), right);
        Add(name.Replace('#', 'L'), parent.Replace('#', 'L'), new Vector3(-right.x, right.y, right.z));
    }

    public Vector3 Local(Bone bone) => bone.Parent < 0 ? bone.Position : bone.Position - Bones[bone.Parent].Position;
}
