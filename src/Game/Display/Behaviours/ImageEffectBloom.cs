namespace Game;

/// <summary>Lets the bright parts of a camera's picture glow into their surroundings.</summary>
public class ImageEffectBloom : ImagePass
{
    /// <summary>What the glow is multiplied by.</summary>
    [Stored] public Color colorMix = Color.White;

    /// <summary>The higher, the more of the picture glows.</summary>
    [Stored] public float threshold = 0.25f;

    [Stored] public float intensity = 0.75f;
    [Stored] public float BlurSize = 1;

    public Shader? BloomShader { get; set; }

    public Material? BloomMaterial { get; private set; }

    public override void Process(RenderTexture source, RenderTexture destination)
    {
        if (threshold == 0 || intensity == 0 || BloomMaterial is not { } material)
        {
            Graphics.Draw(source, destination);
            return;
        }
        material.SetColor("_ColorMix", colorMix);
        material.SetVector("_Parameter", new Vector4(BlurSize * 1.5f, 0, intensity, 0.8f - threshold));
        var (width, height) = (source.Width / 4, source.Height / 4);
        var bright = RenderTexture.Rent(width, height);
        var blurred = RenderTexture.Rent(width, height);
        Graphics.Draw(source, bright, material, 0);
        Graphics.Draw(bright, blurred, material, 1);
        Graphics.Draw(blurred, bright, material, 2);
        material.SetTexture("_Bloom", bright);
        Graphics.Draw(source, destination, material, 3);
        RenderTexture.Release(bright);
        RenderTexture.Release(blurred);
    }

    // Made anew each time: the settings switch the glow off and on again.
    protected override void OnEnabled()
    {
        BloomShader ??= Shader.Find("ImageEffect/MobileBloom");
        if (BloomShader is null)
            Enabled = false;
        else
            BloomMaterial = new Material(BloomShader);
    }

    protected override void OnDisabled()
    {
        BloomMaterial?.Destroy();
        BloomMaterial = null;
    }
}
