namespace Sample.Art;

/// <summary>How far each bone is turned, moved and stretched from its first pose at one moment.</summary>
public sealed class Pose(Rig rig)
{
    private readonly Vector3[] turns = new Vector3[rig.Bones.Count];
    private readonly Vector3[] moves = new Vector3[rig.Bones.Count];
    private readonly Vector3[] scales = [.. Enumerable.Repeat(Vector3.One, rig.Bones.Count)];

    public Rig Rig => rig;

    /// <summary>Adds a turn in degrees; bones that the rig lacks are left out. Positive x leans forward and swings limbs back.</summary>
    public Pose Turn(string bone, float x, float y = 0, float z = 0)
    {
        if (rig.Has(bone))
            turns[rig[bone]] += new Vector3(x, y, z);
        return this;
    }

    /// <summary>Turns a left or right bone; positive z lifts it outwards on either side.</summary>
    public Pose One(string bone, int side, float x, float y = 0, float z = 0) =>
        Turn(bone.Replace('#', side > 0 ? 'R' : 'L'), x, y * side, z * side);

    public Pose Both(string bone, float x, float y = 0, float z = 0) => One(bone, 1, x, y, z).One(bone, -1, x, y, z);

    public Pose Move(string bone, float x, float y, float z)
    {
        if (rig.Has(bone))
            moves[rig[bone]] += new Vector3(x, y, z);
        return this;
    }

    public Pose Stretch(string bone, float width, float height)
    {
        if (rig.Has(bone))
            scales[rig[bone]] = Vector3.Scale(scales[rig[bone]], new Vector3(width, height, width));
        return this;
    }

    internal Vector4 Value(int bone, TrackKind kind)
    {
        if (kind == TrackKind.Rotation)
        {
            var turn = Quaternion.Euler(turns[bone]);
            return new Vector4(turn.x, turn.y, turn.z, turn.w);
        }
        var value = kind == TrackKind.Scale ? scales[bone] : rig.Local(rig.Bones[bone]) + moves[bone];
        return new Vector4(value.x, value.y, value.z, 0);
    }
}
