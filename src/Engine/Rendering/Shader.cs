namespace Engine;

/// <summary>
/// How surfaces are drawn: a source text, its passes and the values that materials start with.
/// Materials find shaders by name; keywords switch parts of the source on.
/// </summary>
public sealed class Shader
{
    private static readonly Dictionary<string, Shader> Known = [];

    // Shaders of one source differ only in how the device is set: they share what is compiled.
    private static readonly Dictionary<(string Source, string Variant), ShaderProgram> Programs = [];
    private readonly HashSet<string> keywordSets = [""];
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

    /// <summary>What kinds of meshes it is made for.</summary>
    internal ProgramKinds[] Kinds { get; init; } = [ProgramKinds.Plain];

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
        var key = (source, $"{Passes[pass].Switch} {keywords} {kinds}");
        if (!Programs.TryGetValue(key, out var program))
            Programs[key] = program = new ShaderProgram(this, source, [Passes[pass].Switch, .. keywords.Split(' ', StringSplitOptions.RemoveEmptyEntries)],
                kinds);
        return program;
    }

    /// <summary>Remembers switches that a material was read with, on whatever thread that was.</summary>
    internal void Expect(string keywords)
    {
        lock (keywordSets)
            keywordSets.Add(keywords);
    }

    /// <summary>Compiles all that materials may ask for, so that no first effect or creature makes the game halt.</summary>
    internal static void CompileAll()
    {
        BuiltinShaders.Load();
        foreach (var shader in Known.Values)
        {
            string[] sets;
            lock (shader.keywordSets)
                sets = [.. shader.keywordSets];
            foreach (var keywords in sets)
            {
                foreach (var kinds in shader.Kinds)
                {
                    for (var pass = 0; pass < shader.Passes.Count; pass++)
                        shader.Program(pass, keywords, kinds);
                }
            }
        }
    }
}
