namespace Game;

/// <summary>The surface of a model: tints, fading, outline. Models that hang on it change with it.</summary>
public partial class QVG3dModel
{
    private readonly List<(Renderer Part, Material?[] Materials)> m_oldMaterial = [];
    private List<Renderer> m_SkinnedMeshs = [];
    private Color mOrginalColor = Color.White;

    /// <summary>The last colour asked for; white stands for the model's own.</summary>
    private Color tint = Color.White;

    /// <summary>The width of the line around every model that is built from now on.</summary>
    public static float outlineWidth { get; set; }

    public Color HoverColor { get; set; } = Color.White;

    /// <summary>Kept for those who set it: no model shows through walls.</summary>
    public EXRayMatType XRayType
    {
        get => EXRayMatType.EXRayMatType_None;
        set { }
    }

    /// <summary>The surfaces in which hero, other players and enemies would show through walls, for those who use them.</summary>
    public static Material? m_XRayMaterialMainPlayer { get; private set; }

    public static Material? m_XRayMaterialOtherPlayer { get; private set; }

    public static Material? m_XRayMaterialEnemy { get; private set; }

    /// <summary>Tints copies of a material for <see cref="m_XRayMaterialMainPlayer"/> and the others.</summary>
    public static void InitXRayMaterial(Material? mat)
    {
        m_XRayMaterialMainPlayer = Tinted(0.15f, 0.4f);
        m_XRayMaterialOtherPlayer = Tinted(0.5f, 0.6f);
        m_XRayMaterialEnemy = Tinted(1, 0.4f);

        Material? Tinted(float red, float green) => mat.Alive() is { } original ? new Material(original) { Color = new Color(red, green, 0.6f, 1) } : null;
    }

    /// <summary>Makes the model more transparent by that much.</summary>
    public void FadeOut(float alphaValue)
    {
        foreach (var material in OwnMaterials())
            material.Color = material.Color.WithAlpha(Math.Max(material.Color.a - alphaValue, 0));
        m_childModel.ForEach(child => child.tgtModel.FadeOut(alphaValue));
    }

    /// <summary>Tints the model; white gives it back its own colour.</summary>
    public void ChangeMatColor(Color color)
    {
        tint = color;
        SetColor(color == Color.White ? mOrginalColor : color);
        m_childModel.ForEach(child => child.tgtModel.ChangeMatColor(color));
    }

    public void HoverIn()
    {
        SetColor(HoverColor);
        m_childModel.ForEach(static child => child.tgtModel.HoverIn());
    }

    public void HoverOut()
    {
        SetColor(tint == Color.White ? mOrginalColor : tint);
        m_childModel.ForEach(static child => child.tgtModel.HoverOut());
    }

    public void SetColor(Color color)
    {
        foreach (var material in OwnMaterials())
            material.Color = color;
    }

    public void SetMaterial(Material mat)
    {
        foreach (var part in Parts())
            part.Material = mat;
    }

    public void SetOutLineWidth(float width)
    {
        foreach (var part in Parts())
        {
            // Models that need no change go on sharing their material.
            if (part.SharedMaterial?.GetFloat("_Outline") != width)
                part.Material?.SetFloat("_Outline", width);
        }
    }

    /// <summary>Switches parts of the shader on, and all others off.</summary>
    public void SetShaderWithKeywords(string[] strs)
    {
        foreach (var part in Parts())
        {
            if (part.Material is { } material)
                material.Keywords = strs;
        }
    }

    /// <summary>Takes the surface off, until <see cref="OriginalShader"/>.</summary>
    public void CloseShader()
    {
        foreach (var part in Parts())
        {
            if (part.SharedMaterials.Length == 0)
                continue;
            m_oldMaterial.Add((part, part.SharedMaterials));
            part.SharedMaterials = [];
        }
    }

    public void OriginalShader()
    {
        foreach (var (part, materials) in m_oldMaterial)
        {
            if (part.Alive() != null)
                part.SharedMaterials = materials;
        }
        m_oldMaterial.Clear();
    }

    private void TakeSurface(SceneObject figure)
    {
        m_oldMaterial.Clear();
        m_SkinnedMeshs = figure.GetComponentsInChildren<Renderer>().FindAll(static part => part is SkinnedRenderer or MeshRenderer);
        if (m_showID != EmpytModel)
        {
            mOrginalColor = m_SkinnedMeshs.Select(static part => part.SharedMaterial?.Color ?? default)
                .FirstOrDefault(static color => color != default, Color.White);
        }
        if (tint != Color.White)
            SetColor(tint);
        SetOutLineWidth(outlineWidth);
    }

    private IEnumerable<Renderer> Parts() => m_SkinnedMeshs.Where(static part => !part.IsDestroyed);

    private IEnumerable<Material> OwnMaterials() => Parts().SelectMany(static part => part.Materials).OfType<Material>();
}
