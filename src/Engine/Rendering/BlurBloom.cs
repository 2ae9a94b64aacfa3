/*
 * Draws the source's bright parts into a smaller picture, blurs them in two passes and adds the
 * result while drawing the source to the destination. The material is made on first use and kept
 * until the component is destroyed.
 */
namespace Engine;

/// <summary>Lets bright parts of a camera's picture glow into their surroundings.</summary>
public sealed class BlurBloom : ImagePass
{
    private Material? material;

    /// <summary>How bright a part must be to glow.</summary>
    [Stored] public float Threshold { get; set; } = 0.72f;
    [Stored] public float Intensity { get; set; } = 0.8f;
    [Stored] public float BlurSize { get; set; } = 1.6f;

    public override void Process(RenderTexture source, RenderTexture destination)
    {
        material ??= new Material("ImageEffect/MobileBloom");
        material.SetVector("_Parameter", new Vector4(BlurSize, 0, Intensity, Threshold));
        // A quarter of each side, so 1920 by 1080 becomes 480 by 270 and the blur handles a
        // sixteenth of the pixels.
        var (width, height) = (source.Width / 4, source.Height / 4);
        var first = RenderTexture.Rent(width, height);
        var second = RenderTexture.Rent(width, height);
        // The last argument is the pass's place in the shader's list in BuiltinShaders; both must
        // change together.
        Graphics.Draw(source, first, material, 0);
        Graphics.Draw(first, second, material, 1);
        // Overwrites the bright parts, no longer needed by now, so two rented textures are enough.
        Graphics.Draw(second, first, material, 2);
        material.SetTexture("_Bloom", first);
        Graphics.Draw(source, destination, material, 3);
        RenderTexture.Release(first);
        RenderTexture.Release(second);
    }

    protected internal override void OnDestroyed() => material?.Destroy();
}
