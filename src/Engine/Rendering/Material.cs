/*
 * Pairs a shader with the values, textures and keywords it is drawn with. Names become property
 * ids, and each id has at most one entry in a short list searched from the front; numbers and
 * colours that were never set come from the shader's defaults. Drawing asks for compiled programs
 * by pass and mesh kind, which are kept in a table of the material's own. That table depends on
 * shader and keywords, so whatever changes either must empty it.
 */
namespace Engine;

/// <summary>A shader with its values: colours, numbers, textures and switched-on keywords.</summary>
public sealed class Material : Asset
{
    private readonly List<(int Property, Vector4 Value)> values = [];
    private readonly List<(int Property, Texture? Texture)> textures = [];
    /// <summary>
    /// Sorted, so that the same keywords switched on in another order join to the same text and
    /// find the same compiled program.
    /// </summary>
    private readonly SortedSet<string> keywords = new(StringComparer.Ordinal);
    private ShaderProgram?[] programs = [];
    private Shader shader;
    private int? queue;

    public Material(Shader shader)
    {
        this.shader = shader;
        Name = shader.Name;
    }

    public Material(string shader)
        : this(Shader.Get(shader))
    {
    }

    /// <summary>
    /// The lists are copied, so later settings stay apart, while the textures themselves are
    /// shared. The program table starts empty and refills from what the shader has compiled.
    /// </summary>
    public Material(Material original)
        : this(original.shader)
    {
        Name = original.Name;
        queue = original.queue;
        values.AddRange(original.values);
        textures.AddRange(original.textures);
        keywords.UnionWith(original.keywords);
    }

    /// <summary>Values that the new shader knows too stay in force.</summary>
    public Shader Shader
    {
        get => shader;
        set
        {
            shader = value;
            // The table is sized by the old shader's passes and holds its programs.
            programs = [];
        }
    }

    /// <summary>The place in the order of drawing within one sorting order; the shader's own unless set.</summary>
    public int Queue
    {
        // A set queue wins. Otherwise a shader of queue 2000 whose colour has alpha 0.5 moves to
        // 2900, behind the solid things and still before the see-through ones at 3000.
        get => queue ?? (IsFaded ? 2900 : shader.Queue);
        set => queue = value;
    }

    public Color Color
    {
        get => GetColor("_Color");
        set => Set(ShaderProperty.Color, new Vector4(value.r, value.g, value.b, value.a));
    }

    public Texture? MainTexture
    {
        get => GetTexture(ShaderProperty.MainTexture);
        set => SetTexture("_MainTex", value);
    }

    public Vector2 MainTextureScale
    {
        get => GetTextureScale("_MainTex");
        set => SetTextureScale("_MainTex", value);
    }

    public Vector2 MainTextureOffset
    {
        get => GetTextureOffset("_MainTex");
        set => SetTextureOffset("_MainTex", value);
    }

    /// <summary>Switched-on parts of the shader.</summary>
    public IReadOnlyCollection<string> Keywords
    {
        get => keywords;
        set
        {
            // Copied first, as the caller may hand in this material's own collection, which Clear
            // would empty.
            string[] wanted = [.. value];
            keywords.Clear();
            keywords.UnionWith(wanted);
            programs = [];
            // Adds this set to those that CompileAll goes through.
            shader.Expect(string.Join(' ', keywords));
        }
    }

    /// <summary>A solid surface on its way out: drawn see-through, after the solid ones.</summary>
    internal bool IsFaded => shader.Queue < 2500 && Get(ShaderProperty.Color).w < 0.999f;

    internal bool HasOwnQueue => queue != null;
    internal IReadOnlyList<(int Property, Vector4 Value)> Values => values;
    internal IReadOnlyList<(int Property, Texture? Texture)> Textures => textures;

    public void EnableKeyword(string keyword)
    {
        if (keywords.Add(keyword))
            programs = [];
    }

    public float GetFloat(string name) => Get(ShaderProperty.Id(name)).x;

    public void SetFloat(string name, float value) => Set(ShaderProperty.Id(name), new Vector4(value, 0, 0, 0));

    public Vector4 GetVector(string name) => Get(ShaderProperty.Id(name));

    public void SetVector(string name, Vector4 value) => Set(ShaderProperty.Id(name), value);

    public Color GetColor(string name)
    {
        var value = Get(ShaderProperty.Id(name));
        return new Color(value.x, value.y, value.z, value.w);
    }

    public void SetColor(string name, Color value) => Set(ShaderProperty.Id(name), new Vector4(value.r, value.g, value.b, value.a));

    public Texture? GetTexture(string name) => GetTexture(ShaderProperty.Id(name));

    public void SetTexture(string name, Texture? texture)
    {
        var id = ShaderProperty.Id(name);
        for (var i = 0; i < textures.Count; i++)
        {
            if (textures[i].Property == id)
            {
                textures[i] = (id, texture);
                return;
            }
        }
        textures.Add((id, texture));
    }

    public Vector2 GetTextureScale(string name)
    {
        var place = TexturePlace(name);
        return new Vector2(place.x, place.y);
    }

    public void SetTextureScale(string name, Vector2 scale)
    {
        // Scale and offset share one vector, scale in x and y, offset in z and w, so the other
        // half is read first and written back.
        var place = TexturePlace(name);
        Set(ShaderProperty.Place(name), new Vector4(scale.x, scale.y, place.z, place.w));
    }

    public Vector2 GetTextureOffset(string name)
    {
        var place = TexturePlace(name);
        return new Vector2(place.z, place.w);
    }

    public void SetTextureOffset(string name, Vector2 offset)
    {
        var place = TexturePlace(name);
        Set(ShaderProperty.Place(name), new Vector4(place.x, place.y, offset.x, offset.y));
    }

    internal ShaderProgram Program(int pass, ProgramKinds kinds)
    {
        // Made on first use, with four places for each pass because kinds run from 0 to 3: pass 1
        // with a skinned, light-mapped mesh is place 1 * 4 + 3 = 7.
        if (programs.Length == 0)
            programs = new ShaderProgram?[shader.Passes.Count * 4];
        return programs[pass * 4 + (int)kinds] ??= shader.Program(pass, string.Join(' ', keywords), kinds);
    }

    /// <summary>
    /// Gives the material's own value, else the shader's default, else a vector of zeros.
    /// </summary>
    internal Vector4 Get(int property)
    {
        var index = IndexOf(property);
        return index >= 0 ? values[index].Value : shader.Defaults.GetValueOrDefault(property);
    }

    internal Texture? GetTexture(int property)
    {
        foreach (var entry in textures)
        {
            if (entry.Property == property)
                return entry.Texture.Alive();
        }
        return null;
    }

    internal void Set(int property, Vector4 value)
    {
        var index = IndexOf(property);
        if (index >= 0)
            values[index] = (property, value);
        else
            values.Add((property, value));
    }

    private Vector4 TexturePlace(string name)
    {
        var id = ShaderProperty.Place(name);
        // Get would answer zeros for a place that nobody set, which shrinks the texture to one
        // point, so full scale without offset is used. Setting only the offset (0.5, 0) thus
        // stores (1, 1, 0.5, 0).
        return IndexOf(id) >= 0 || shader.Defaults.ContainsKey(id) ? Get(id) : new Vector4(1, 1, 0, 0);
    }

    private int IndexOf(int property)
    {
        for (var i = 0; i < values.Count; i++)
        {
            if (values[i].Property == property)
                return i;
        }
        return -1;
    }
}
