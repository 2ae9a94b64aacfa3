/*
 * Creates the engine's shaders from GLSL texts embedded in the assembly. Load runs Create once
 * under a lock; Create reads each text through Read and builds one or more shaders from it that
 * differ in passes, queue and starting values. The names and the order of passes are relied on
 * elsewhere, as BlurBloom does with both.
 */
namespace Engine;

/// <summary>The shaders that come with the engine, by the names that materials use.</summary>
internal static class BuiltinShaders
{
    private static readonly Lock loading = new();
    private static bool loaded;

    /// <summary>
    /// Read when the class is first initialized, so if this text is missing the failure surfaces as
    /// a TypeInitializationException.
    /// </summary>
    public static string Common { get; } = Read("Common");

    public static void Load()
    {
        lock (loading)
        {
            if (!loaded)
                Create();
            // Set only after Create has returned: if it throws, this stays false and the next Load
            // tries again. Callers that arrive meanwhile wait at the lock and then find the work
            // done.
            loaded = true;
        }
    }

    private static void Create()
    {
        var white = new Vector4(1, 1, 1, 1);
        var whole = new Vector4(1, 1, 0, 0);

        ProgramKinds[] bodies = [ProgramKinds.Plain, ProgramKinds.Skinned];
        var toon = Read("Toon");
        // The queue also decides about shadows: 2000 is below 2500 and casts them, 3000 does not.
        // Values set here are the ones a new variant shares with the others, so a change reaches
        // all three.
        Shader Toon(string name, int queue, params ShaderPass[] passes) => new Shader(name, toon, queue, passes) { CastsShadows = queue < 2500, Kinds = bodies }
            .With("_Color", white).With("_MainTex_Place", whole).With("_Outline", default)
            .With("_OutlineColor", new Vector4(0.16f, 0.1f, 0.24f, 0.35f)).With("_Rim", new Vector4(1, 0.93f, 0.8f, 0.3f));
        var outline = new ShaderPass("OUTLINE", Sides: Sides.Back, Needs: "_Outline");
        // Only the plain variant gets the outline pass, which draws back sides; the other two have
        // a single pass.
        Toon("Toon", 2000, new ShaderPass(), outline);
        Toon("Toon/TwoSided", 2000, new ShaderPass(Sides: Sides.Both));
        Toon("Toon/Transparent", 3000, new ShaderPass(Blend: Blend.Alpha));
        // Draws with the Hidden depth test and writes no depth, so it leaves the depth that others
        // test against unchanged.
        new Shader("Silhouette", Read("Silhouette"), 2400, new ShaderPass(Blend: Blend.Alpha, Depth: DepthTest.Hidden, WritesDepth: false)) { Kinds = bodies }
            .With("_Color", new Vector4(0.4f, 0.75f, 1, 0.8f)).With("_Thickness", new Vector4(0.7f, 0, 0, 0));

        var unlit = Read("Unlit");
        // One text serves all three. The two that blend leave depth alone, so they do not hide
        // what is drawn behind them later.
        foreach (var (name, queue, pass) in new[]
        {
            ("Unlit", 2000, new ShaderPass()),
            ("Unlit/Transparent", 3000, new ShaderPass(Blend: Blend.Alpha, WritesDepth: false, Sides: Sides.Both)),
            ("Unlit/Add", 3000, new ShaderPass(Blend: Blend.Add, WritesDepth: false, Sides: Sides.Both)),
        })
            new Shader(name, unlit, queue, pass).With("_Color", white).With("_MainTex_Place", whole).With("_Cutout_Place", whole);

        var quick = Read("Quick");
        // Sprites pass the depth test wherever they are, while particles are tested against the
        // scene; otherwise the two pairs are alike.
        foreach (var (name, blend, depth) in new[]
        {
            ("Sprite", Blend.Alpha, DepthTest.Always),
            ("Sprite/Add", Blend.Add, DepthTest.Always),
            ("Particle", Blend.Alpha, DepthTest.Normal),
            ("Particle/Add", Blend.Add, DepthTest.Normal),
        })
            new Shader(name, quick, 3000, new ShaderPass(Blend: blend, Depth: depth, WritesDepth: false, Sides: Sides.Both)).With("_Color", white);

        new Shader("Sky", Read("Sky"), 2450, new ShaderPass(WritesDepth: false, Sides: Sides.Both)) { SurroundsCamera = true }
            .With("_Top", new Vector4(0.29f, 0.47f, 0.78f, 1)).With("_Middle", new Vector4(0.55f, 0.75f, 0.93f, 1))
            .With("_Horizon", new Vector4(1, 0.89f, 0.76f, 1)).With("_Cloud", new Vector4(1, 0.98f, 0.95f, 0.85f)).With("_Stars", default);

        var picture = Read("Picture");
        // For passes that draw one picture onto another: depth is neither tested nor written, and
        // either side of the surface will do. The part names the section of the shared text.
        static ShaderPass Fill(string part, Blend blend = Blend.None) => new(part, blend, DepthTest.Always, false, Sides.Both);
        // Pass 0 replaces what is there, pass 1 blends over it with colours already multiplied by
        // their opacity.
        new Shader("Image/Copy", picture, 0, Fill("COPY"), Fill("COPY", Blend.Premultiplied));
        // Graphics.Draw picks these by number, 0 to 3 from left to right. BlurBloom sets its own
        // _Parameter, so the one here serves materials that set none.
        new Shader("ImageEffect/MobileBloom", picture, 0, Fill("BRIGHT"), Fill("BLUR_UP"), Fill("BLUR_ACROSS"), Fill("BLOOM"))
            .With("_ColorMix", white).With("_Parameter", new Vector4(1.5f, 0, 0.75f, 0.55f));
        new Shader("Image/Mask", picture, 0, Fill("MASK"))
            .With("_Color", white).With("_Range", new Vector4(1, 0, 0, 0)).With("_Power", new Vector4(1, 0, 0, 0)).With("_Rate", default);
        new Shader("Shadow", Read("Shadow"), 0, new ShaderPass(Sides: Sides.Both)) { Kinds = bodies };
    }

    private static string Read(string name)
    {
        // The stream is null when no resource has that name. "Toon" looks for Shaders/Toon.glsl,
        // and the exception names the missing shader instead of failing later on null.
        using var stream = typeof(BuiltinShaders).Assembly.GetManifestResourceStream($"Shaders/{name}.glsl")
            ?? throw new FileNotFoundException($"The engine was built without its shader {name}.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
