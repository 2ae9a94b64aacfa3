namespace Game;

/// <summary>Darkens a camera's picture before a great skill. What later cameras draw stays bright.</summary>
public class MaskEffect : ImagePass
{
    public const uint MaskMaterialID = 4000;

    /// <summary>Seconds until it is at its darkest.</summary>
    public const float TotalChangeTime = 1;

    [Stored] public Color JustColor = Color.White;

    /// <summary>How far from the edges it reaches inwards.</summary>
    [Stored] public float Range = 1;

    [Stored] public float Power = 1;

    public float CurTime { get; private set; }

    public Material? UseMaterial { get; set; }

    public ResourceMaterial? ResMaterial { get; set; }

    /// <summary>Takes the loaded material and starts.</summary>
    public void LoadMaterial()
    {
        UseMaterial = ResMaterial?.ResMaterial;
        Apply();
        Enabled = true;
    }

    /// <summary>For the loaded signal of the material's resource.</summary>
    public void LoadCompleted(QVResourceBase resource)
    {
        // The battle may be over by then, and the camera with it.
        if (!IsDestroyed)
            LoadMaterial();
    }

    public override void Process(RenderTexture source, RenderTexture destination)
    {
        if (UseMaterial.Alive() is { } material)
        {
            CurTime += Clock.Delta;
            material.SetFloat("_Rate", Math.Min(CurTime / TotalChangeTime, 1));
        }
        Graphics.Draw(source, destination, UseMaterial.Alive());
    }

    protected override void OnStart() => Apply();

    protected override void OnDisabled() => CurTime = 0;

    private void Apply()
    {
        if (UseMaterial.Alive() is not { } material)
            return;
        material.SetColor("_Color", JustColor);
        material.SetFloat("_Range", Range);
        material.SetFloat("_Power", Power);
    }
}
