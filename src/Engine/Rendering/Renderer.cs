namespace Engine;

/// <summary>Shows something at its object's place, with one material for each sub-mesh or part.</summary>
public abstract class Renderer : Component, IDrawSource
{
    private Material?[] shared = [];
    private bool[] isOwn = [];

    int IDrawSource.Layer => Owner.Layer;

    /// <summary>Higher numbers cover lower ones; effects, models and panels count alike.</summary>
    [Stored] public int SortingOrder { get; set; }

    /// <summary>Throws a shadow where the material does and the sun's shadows are on.</summary>
    [Stored] public bool CastsShadow { get; set; } = true;

    /// <summary>The light map of the scene that lights this; -1 for none.</summary>
    [Stored] public int LightMapIndex { get; set; } = -1;

    /// <summary>Where on the light map: scale in x and y, offset in z and w.</summary>
    [Stored] public Vector4 LightMapScaleOffset { get; set; } = new(1, 1, 0, 0);

    /// <summary>The materials as the template gave them; changing one changes everything that shows it.</summary>
    [Stored]
    public Material?[] SharedMaterials
    {
        get => shared;
        set => (shared, isOwn) = (value, new bool[value.Length]);
    }

    public Material? SharedMaterial
    {
        get => shared.Length > 0 ? shared[0] : null;
        set
        {
            if (shared.Length == 0)
                SharedMaterials = [value];
            else
                (shared[0], isOwn[0]) = (value, false);
        }
    }

    /// <summary>This renderer's own materials, copied from the shared ones on first use.</summary>
    public Material?[] Materials
    {
        get
        {
            for (var i = 0; i < shared.Length; i++)
                Own(i);
            return shared;
        }
        set => SharedMaterials = value;
    }

    public Material? Material
    {
        get => shared.Length > 0 ? Own(0) : null;
        set => SharedMaterial = value;
    }

    /// <summary>The box around what is shown, in the world.</summary>
    public abstract Bounds Bounds { get; }

    public abstract void Draw(DrawList list);

    protected internal override void OnEnabled() => DrawSources.Add(this);

    protected internal override void OnDisabled() => DrawSources.Remove(this);

    protected internal override void OnDestroyed()
    {
        for (var i = 0; i < shared.Length; i++)
        {
            if (isOwn[i])
                shared[i]?.Destroy();
        }
    }

    private Material? Own(int index)
    {
        if (!isOwn[index] && shared[index].Alive() is { } original)
        {
            // The array may be the template's own.
            shared = [.. shared];
            shared[index] = new Material(original);
            isOwn[index] = true;
        }
        return shared[index];
    }
}
