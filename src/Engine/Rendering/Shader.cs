namespace Engine;

/// <summary>
/// How surfaces are drawn: a source text, its passes and the values that materials start with.
/// Materials find shaders by name; keywords switch parts of the source on.
/// </summary>
public sealed class Shader
{
    private static readonly Dictionary<string, Shader> Known = [];
    private readonly Dictionary<string, ShaderProgram> programs = [];
    private readonly string source;

    public Shader(string name, string source, int queue, params ShaderPass[] passes)
    {
        (Name, this.source, Queue, Passes) = (name, source, queue, passes);
        Known[name] = this;
    }

    public string Name { get; }

    /// <summary>The place in the order of drawing within one sorting order: 2000 solid things, 3000 see-through ones.</summary>
    public int Queue { get; }

    public IReadOnlyList<ShaderPass> Passes { get; }

    /// <summary>Its surfaces throw shadows.</summary>
    public bool CastsShadows { get; init; }

    /// <summary>It draws meshes round the camera, not where their objects stand.</summary>
    public bool SurroundsCamera { get; init; }

    /// <summary>What a material shows until it sets the value itself. Materials with a property listed here answer that they have it.</summary>
    public Dictionary<int, Vector4> Defaults { get; } = [];

    public static Shader? Find(string name)
    {
        BuiltinShaders.Load();
        return Known.GetValueOrDefault(name);
    }

    internal static Shader Get(string name) => Find(name) ?? throw new ArgumentException($"There is no shader \"{name}\".");

    internal Shader With(string property, Vector4 value)
    {
        Defaults[ShaderProperty.Id(property)] = value;
        return this;
    }

    internal ShaderProgram Program(int pass, string keywords, ProgramKinds kinds)
    {
        var key = $"{pass} {keywords} {kinds}";
        if (!programs.TryGetValue(key, out var program))
            programs[key] = program = new ShaderProgram(this, source, [Passes[pass].Switch, .. keywords.Split(' ', StringSplitOptions.RemoveEmptyEntries)],
                kinds);
        return program;
    }
}
