namespace Engine;

/// <summary>Shows a mesh that follows bones, which are scene objects that animations move and other things hang from.</summary>
public sealed class SkinnedRenderer : Renderer
{
    private bool warned;

    [Stored] public Mesh? Mesh { get; set; }

    /// <summary>In the order of the mesh's <see cref="Mesh.BindPoses"/>.</summary>
    [Stored] public SceneObject?[] Bones { get; set; } = [];

    /// <summary>Follows the pose: no vertex leaves the boxes of the bones that move it.</summary>
    public override Bounds Bounds
    {
        get
        {
            if (Mesh.Alive() is not { } mesh)
                return new Bounds(Owner.Position, Vector3.Zero);
            Bounds? all = null;
            var parts = mesh.BoneBounds;
            for (var i = 0; i < Math.Min(parts.Length, Bones.Length); i++)
            {
                if (parts[i] is not { } part || Bones[i].Alive() is not { } bone)
                    continue;
                var placed = part.Placed(bone.ToWorld);
                if (all is { } before)
                    placed.Encapsulate(before);
                all = placed;
            }
            return all ?? mesh.Bounds.Placed(Owner.ToWorld);
        }
    }

    /// <summary>How far the pose reaches from an upright axis: the room it needs to turn.</summary>
    public float ReachFrom(Vector3 axis)
    {
        var farthest = 0f;
        var parts = Mesh.Alive()?.BoneBounds ?? [];
        for (var i = 0; i < Math.Min(parts.Length, Bones.Length); i++)
        {
            if (parts[i] is not { } part || Bones[i].Alive() is not { } bone)
                continue;
            for (var corner = 0; corner < 8; corner++)
            {
                var side = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
                var way = bone.TransformPoint(part.center + Vector3.Scale(part.extents, side)) - axis;
                farthest = Math.Max(farthest, way.x * way.x + way.z * way.z);
            }
        }
        return MathF.Sqrt(farthest);
    }

    public override void Draw(DrawList list)
    {
        if (Mesh.Alive() is not { } mesh || !list.Sees(Bounds))
            return;
        var count = Math.Min(Bones.Length, mesh.BindPoses.Length);
        if (count is 0 or > ShaderProgram.MostBones)
        {
            if (!warned)
                EngineLog.Error($"{Owner.Path} has {count} bones; a skinned mesh needs 1 to {ShaderProgram.MostBones}.");
            warned = true;
            return;
        }
        var poses = list.AddBones(count, out var first);
        for (var i = 0; i < count; i++)
        {
            // A lost bone leaves its part where the model stands.
            var pose = Bones[i].Alive() is { } bone ? (mesh.BindPoses[i].Value * bone.ToWorld.Value) : Owner.ToWorld.Value;
            poses[i * 3] = new Vector4(pose.M11, pose.M21, pose.M31, pose.M41);
            poses[i * 3 + 1] = new Vector4(pose.M12, pose.M22, pose.M32, pose.M42);
            poses[i * 3 + 2] = new Vector4(pose.M13, pose.M23, pose.M33, pose.M43);
        }
        var place = Owner.ToWorld;
        var lightMap = LightMap.At(LightMapIndex);
        for (var i = 0; i < Math.Min(mesh.SubMeshCount, SharedMaterials.Length); i++)
        {
            if (SharedMaterials[i].Alive() is { } material)
                list.AddMesh(SortingOrder, material, mesh, i, place, first, count, lightMap, LightMapScaleOffset);
        }
    }
}
