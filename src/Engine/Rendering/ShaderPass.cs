namespace Engine;

/// <summary>One drawing of a shader: its switch in the source and the state of the graphics device.</summary>
/// <param name="Switch">Defined while the source is compiled for this pass.</param>
/// <param name="Needs">The pass is left out while this material value is 0.</param>
public sealed record ShaderPass(
    string Switch = "MAIN",
    Blend Blend = Blend.None,
    DepthTest Depth = DepthTest.Normal,
    bool WritesDepth = true,
    Sides Sides = Sides.Front,
    string? Needs = null)
{
    internal int NeededProperty { get; } = Needs == null ? 0 : ShaderProperty.Id(Needs);
}
