/*
 * Builds one linked OpenGL program from a shader's text and looks up where its values live. The
 * constructor does it all in a fixed order: defines, compiling both stages, attribute places,
 * linking, uniform locations, then texture units, since each step needs the one before it. It
 * needs a current OpenGL context and throws with the driver's log when compiling or linking fails.
 * ViewStamp alone is assigned later: drawing code compares it with its own count and uploads the
 * view values when they differ.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Engine;

/// <summary>One compiled variant of a shader with the places of its values.</summary>
internal sealed unsafe class ShaderProgram
{
    /// <summary>Units 0 and 1 are the drawing's own texture and the light map.</summary>
    public const int FirstMaterialUnit = 2;
    /// <summary>
    /// SkinnedRenderer refuses meshes with more. Each bone takes three vectors, so 64 bones fill
    /// 192.
    /// </summary>
    public const int MostBones = 64;

    /// <summary>
    /// A name's index becomes its attribute location, from Position at 0 to BoneWeights at 6, so a
    /// new order would move the inputs of every program.
    /// </summary>
    private static readonly string[] Attributes = ["Position", "Color", "Uv", "Normal", "Uv2", "BoneIndices", "BoneWeights"];

    public readonly uint Handle;
    public readonly Slot[] Slots;
    /// <summary>
    /// A uniform's location, or -1 when this variant has no such active uniform; the same holds for
    /// the locations below.
    /// </summary>
    public readonly int Model;
    public readonly int Bones;
    public readonly int LightMapPlace;
    public readonly int Clips;
    public readonly int Texture;
    public readonly int TextureKind;
    public readonly int View;

    /// <summary>The camera pass whose view values this program holds.</summary>
    public int ViewStamp = -1;

    public ShaderProgram(Shader shader, string source, string[] switches, ProgramKinds kinds)
    {
        // GLSL wants the version before everything else, so the defines follow it.
        var head = new StringBuilder("#version 330 core\n");
        foreach (var name in switches)
            head.Append("#define ").Append(name).Append(" 1\n");
        if ((kinds & ProgramKinds.Skinned) != 0)
            head.Append("#define SKINNED 1\n");
        if ((kinds & ProgramKinds.LightMapped) != 0)
            head.Append("#define LIGHTMAPPED 1\n");
        Handle = Gl.CreateProgram();
        // Both stages come from the same text, and the define picks the half that counts. The
        // #line directive lets error messages count from the shader's own first line, not from the
        // added head.
        foreach (var (kind, part) in new[] { (Gl.VertexShader, "VERTEX"), (Gl.FragmentShader, "FRAGMENT") })
            Gl.AttachShader(Handle, Compile(shader.Name, kind, $"{head}#define {part} 1\n{BuiltinShaders.Common}\n#line 1\n{source}"));
        // Attribute places take effect at the next link, so this must come before LinkProgram.
        for (var i = 0; i < Attributes.Length; i++)
            WithText(Attributes[i], name => Gl.BindAttribLocation(Handle, (uint)i, (byte*)name));
        Gl.LinkProgram(Handle);
        int linked;
        Gl.GetProgramiv(Handle, Gl.LinkStatus, &linked);
        if (linked == 0)
        {
            var text = stackalloc byte[2048];
            int length;
            Gl.GetProgramInfoLog(Handle, 2048, &length, text);
            throw new InvalidOperationException($"Shader {shader.Name} does not link: {Encoding.UTF8.GetString(text, length)}");
        }
        Model = Find("Model");
        // The location of an array is that of its first element; an upload with a count fills the
        // elements after it.
        Bones = Find("Bones[0]");
        LightMapPlace = Find("LightMapPlace");
        Clips = Find("Clips[0]");
        Texture = Find("DrawTexture");
        TextureKind = Find("DrawTextureKind");
        View = Find("View[0]");
        Slots = FindSlots();
        // Uniform1i writes into the program in use. The program keeps its sampler units, so
        // setting them once here is enough.
        Gl.UseProgram(Handle);
        if (Texture >= 0)
            Gl.Uniform1i(Texture, 0);
        // A variant without a light map gets -1, which fails the pattern, and nothing is set.
        if (Find("LightMap") is >= 0 and var lightMap)
            Gl.Uniform1i(lightMap, 1);
        if (Find("ShadowMap") is >= 0 and var shadowMap)
            Gl.Uniform1i(shadowMap, ShadowMap.Unit);
        foreach (var slot in Slots)
        {
            if (slot.Unit >= 0)
                Gl.Uniform1i(slot.Location, slot.Unit);
        }
    }

    /// <summary>A value that the material gives: its property, its place, and its texture unit if it is a texture.</summary>
    public readonly record struct Slot(int Property, int Location, int Unit, bool IsSingle);

    private static uint Compile(string name, uint kind, string source)
    {
        var shader = Gl.CreateShader(kind);
        // The null lengths tell OpenGL to read up to the ending zero, which WithText supplies.
        // OpenGL copies the source, so the text may be freed right after the call.
        WithText(source, text =>
        {
            var first = (byte*)text;
            Gl.ShaderSource(shader, 1, &first, null);
        });
        Gl.CompileShader(shader);
        int compiled;
        Gl.GetShaderiv(shader, Gl.CompileStatus, &compiled);
        if (compiled != 0)
            return shader;
        var log = stackalloc byte[2048];
        int length;
        Gl.GetShaderInfoLog(shader, 2048, &length, log);
        throw new InvalidOperationException($"Shader {name} does not compile: {Encoding.UTF8.GetString(log, length)}");
    }

    /// <summary>
    /// Lends the text as zero-terminated UTF-8; the address is valid only until the callback
    /// returns. It travels as nint because a pointer type can't be a type argument of Action.
    /// </summary>
    private static void WithText(string text, Action<nint> use)
    {
        var bytes = Marshal.StringToCoTaskMemUTF8(text);
        use(bytes);
        Marshal.FreeCoTaskMem(bytes);
    }

    /// <summary>
    /// Asks the linked program for a uniform's location; -1 means that it has none, or that the
    /// compiler dropped it as unused.
    /// </summary>
    private int Find(string name)
    {
        var location = -1;
        WithText(name, text => location = Gl.GetUniformLocation(Handle, (byte*)text));
        return location;
    }

    // Material values are the ones whose names start with an underscore.
    private Slot[] FindSlots()
    {
        var slots = new List<Slot>();
        var unit = FirstMaterialUnit;
        int count;
        Gl.GetProgramiv(Handle, Gl.ActiveUniforms, &count);
        var text = stackalloc byte[256];
        for (var i = 0; i < count; i++)
        {
            int length, size;
            uint type;
            Gl.GetActiveUniform(Handle, (uint)i, 256, &length, &size, &type, text);
            var name = Encoding.UTF8.GetString(text, length);
            // The unit counter moves on for 2D samplers only. If the active values are _MainTex,
            // _Color and a second sampler, in that order, they get the units 2, -1 and 3.
            if (name[0] == '_')
                slots.Add(new Slot(ShaderProperty.Id(name), Find(name), type == Gl.Sampler2D ? unit++ : -1, type == Gl.Float));
        }
        return [.. slots];
    }
}
