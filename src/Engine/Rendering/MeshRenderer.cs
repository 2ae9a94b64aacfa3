/*
 * Hands each sub-mesh to the draw list with the material of the same number, unless the mesh's box
 * is out of view.
 */
namespace Engine;

/// <summary>Shows a mesh.</summary>
public sealed class MeshRenderer : Renderer
{
    [Stored] public Mesh? Mesh { get; set; }

    public override Bounds Bounds => (Mesh.Alive()?.Bounds ?? default).Placed(Owner.ToWorld);

    public override void Draw(DrawList list)
    {
        // A sky stands round the camera wherever its object is.
        if (Mesh.Alive() is not { } mesh || !(SharedMaterial?.Shader.SurroundsCamera ?? false) && !list.Sees(Bounds))
            return;
        var place = Owner.ToWorld;
        var lightMap = LightMap.At(LightMapIndex);
        // Sub-meshes beyond the materials are left out, and so are spare materials: three
        // sub-meshes with two materials draw two.
        for (var i = 0; i < Math.Min(mesh.SubMeshCount, SharedMaterials.Length); i++)
        {
            if (SharedMaterials[i].Alive() is { } material)
                list.AddMesh(SortingOrder, material, mesh, i, place, lightMap, LightMapScaleOffset);
        }
    }
}
