namespace Engine;

/// <summary>What the mesh, not the material, asks of a shader.</summary>
[Flags]
internal enum ProgramKinds
{
    Plain = 0,
    Skinned = 1,
    LightMapped = 2,
}
