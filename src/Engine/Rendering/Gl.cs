/*
 * Holds OpenGL's entry points as raw function pointers in static fields, along with the constants
 * that go into them. Load must run once a context is current and before anything else here is
 * used; it prepares two ways of looking up, then fills each field through Find. Find tries the
 * pointers that raylib keeps, then the system's lookup function, then the exports of the system
 * library, and throws if all of them fail. The calls act on the context that is current on the
 * calling thread, and nothing here checks their arguments or reads OpenGL's error state.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>The graphics library's own calls, for what the window library has no call for. Ready once a window is open.</summary>
internal static unsafe class Gl
{
    public const uint Renderer = 0x1F01;
    public const uint CommandsComplete = 0x9117;
    /// <summary>
    /// CompareMode is set on a depth texture to CompareToTexture, so that sampling it gives the
    /// result of a depth comparison instead of the stored depth.
    /// </summary>
    public const uint CompareMode = 0x884C;
    public const uint CompareToTexture = 0x884E;
    /// <summary>
    /// The two buffer bits are a mask and may be joined with | to clear or copy colour and depth in
    /// one call.
    /// </summary>
    public const uint ColorBufferBit = 0x4000;
    public const uint DepthBufferBit = 0x100;
    /// <summary>
    /// A kind of shape for DrawElements and DrawArrays: each three indices or corners make one
    /// triangle, and a remainder of one or two is ignored.
    /// </summary>
    public const uint Triangles = 4;
    public const uint DepthTest = 0xB71;
    public const uint CullFaceMode = 0xB44;
    public const uint Blend = 0xBE2;
    public const uint Front = 0x404;
    public const uint Back = 0x405;
    /// <summary>
    /// Given to FrontFace to say which winding counts as the front. CullFace then names the side to
    /// drop, and neither matters until CullFaceMode is enabled.
    /// </summary>
    public const uint Clockwise = 0x900;
    /// <summary>
    /// Comparisons for DepthFunc. LessOrEqual lets a surface at exactly the stored depth be drawn
    /// again, which a strict comparison would refuse.
    /// </summary>
    public const uint LessOrEqual = 0x203;
    public const uint Greater = 0x204;
    public const uint Always = 0x207;
    /// <summary>
    /// Zero to DestinationColor are blend factors. SourceAlpha with OneMinusSourceAlpha is ordinary
    /// transparency: an alpha of 0.25 keeps three quarters of what was there.
    /// </summary>
    public const uint Zero = 0;
    public const uint One = 1;
    public const uint SourceAlpha = 0x302;
    public const uint OneMinusSourceAlpha = 0x303;
    public const uint DestinationColor = 0x306;
    public const uint Texture2D = 0xDE1;
    /// <summary>
    /// The first texture unit; unit n is Texture0 + n. A sampler uniform takes the bare n, not this
    /// sum.
    /// </summary>
    public const uint Texture0 = 0x84C0;
    public const uint MinFilter = 0x2801;
    public const uint MagFilter = 0x2800;
    public const uint WrapS = 0x2802;
    public const uint WrapT = 0x2803;
    public const uint Nearest = 0x2600;
    public const uint Linear = 0x2601;
    /// <summary>
    /// Valid only for MinFilter, and it needs a full chain of smaller images: without one the
    /// texture counts as incomplete and doesn't sample properly.
    /// </summary>
    public const uint LinearMipmapLinear = 0x2703;
    public const uint Repeat = 0x2901;
    public const uint ClampToEdge = 0x812F;
    public const uint MirroredRepeat = 0x8370;
    /// <summary>
    /// Rgba describes the order of the values in memory, Rgba8 how the card stores them; TexImage2D
    /// takes both, in different places.
    /// </summary>
    public const uint Rgba = 0x1908;
    public const uint Rgba8 = 0x8058;
    public const uint UnsignedByte = 0x1401;
    public const uint UnsignedInt = 0x1405;
    public const uint Float = 0x1406;
    public const uint ArrayBuffer = 0x8892;
    public const uint ElementArrayBuffer = 0x8893;
    /// <summary>
    /// StreamDraw and StaticDraw are hints about how often the data changes. They may affect speed,
    /// but not what is drawn.
    /// </summary>
    public const uint StreamDraw = 0x88E0;
    public const uint StaticDraw = 0x88E4;
    public const uint VertexShader = 0x8B31;
    public const uint FragmentShader = 0x8B30;
    public const uint CompileStatus = 0x8B81;
    public const uint LinkStatus = 0x8B82;
    public const uint ActiveUniforms = 0x8B86;
    public const uint Sampler2D = 0x8B5E;
    /// <summary>
    /// Binding to Framebuffer sets both the read and the draw side; the two names after it set one
    /// side each, as a copy between framebuffers needs.
    /// </summary>
    public const uint Framebuffer = 0x8D40;
    public const uint ReadFramebuffer = 0x8CA8;
    public const uint DrawFramebuffer = 0x8CA9;
    public const uint Renderbuffer = 0x8D41;
    public const uint ColorAttachment0 = 0x8CE0;
    public const uint DepthAttachment = 0x8D00;
    public const uint DepthComponent24 = 0x81A6;
    public const uint DepthComponent = 0x1902;
    public const uint FramebufferComplete = 0x8CD5;
    /// <summary>
    /// Rows that are read back start at multiples of this many bytes, 4 by default. At four bytes a
    /// pixel no padding arises; at three, a row of 5 pixels takes 16 bytes instead of 15.
    /// </summary>
    public const uint PackAlignment = 0xD05;

    /// <summary>
    /// Every pointer from here on is null until Load has set it, and calling a null one brings the
    /// process down rather than throwing something useful. The parameter types have to match the C
    /// declaration exactly, since nothing checks them against the driver.
    /// </summary>
    public static delegate* unmanaged<uint, int*, void> GetIntegerv;
    public static delegate* unmanaged<uint, byte*> GetString;
    /// <summary>
    /// Gives back a pointer-sized handle, unlike the uint names of the other objects, so it goes to
    /// DeleteSync and not to a call that takes a count and an array.
    /// </summary>
    public static delegate* unmanaged<uint, uint, nint> FenceSync;
    public static delegate* unmanaged<nint, void> DeleteSync;
    public static delegate* unmanaged<uint, void> Enable;
    public static delegate* unmanaged<uint, void> Disable;
    public static delegate* unmanaged<int, int, int, int, void> Viewport;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    public static delegate* unmanaged<uint, void> Clear;
    public static delegate* unmanaged<uint, void> DrawBuffer;
    public static delegate* unmanaged<uint, void> ReadBuffer;
    /// <summary>
    /// The bytes here and in DepthMask are OpenGL booleans, 0 or 1. The masks limit Clear as well:
    /// with the depth mask at 0, clearing depth changes nothing.
    /// </summary>
    public static delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<uint, void> DepthFunc;
    public static delegate* unmanaged<uint, void> CullFace;
    public static delegate* unmanaged<uint, void> FrontFace;
    public static delegate* unmanaged<uint, uint, uint, uint, void> BlendFuncSeparate;
    public static delegate* unmanaged<uint, int, void> PixelStorei;
    /// <summary>
    /// Writes through the pointer without knowing how much room there is. Rgba with UnsignedByte
    /// needs width * height * 4 bytes, so 64 by 64 takes 16384.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels;
    /// <summary>
    /// The Gen and Delete calls take a count and a pointer to that many names. Deleting ignores the
    /// name 0.
    /// </summary>
    public static delegate* unmanaged<int, uint*, void> GenTextures;
    public static delegate* unmanaged<int, uint*, void> DeleteTextures;
    public static delegate* unmanaged<uint, uint, void> BindTexture;
    public static delegate* unmanaged<uint, void> ActiveTexture;
    /// <summary>
    /// Makes new storage for one level; a null pointer reserves it with undefined contents.
    /// TexSubImage2D only overwrites a rectangle, so the storage must exist before it is called.
    /// </summary>
    public static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexImage2D;
    public static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D;
    public static delegate* unmanaged<uint, int, uint, uint, void*, void> GetTexImage;
    public static delegate* unmanaged<uint, uint, int, void> TexParameteri;
    public static delegate* unmanaged<uint, void> GenerateMipmap;
    public static delegate* unmanaged<int, uint*, void> GenBuffers;
    public static delegate* unmanaged<int, uint*, void> DeleteBuffers;
    public static delegate* unmanaged<uint, uint, void> BindBuffer;
    /// <summary>
    /// The size is in bytes, not items, and the buffer's former storage is replaced as a whole.
    /// </summary>
    public static delegate* unmanaged<uint, nint, void*, uint, void> BufferData;
    public static delegate* unmanaged<int, uint*, void> GenVertexArrays;
    public static delegate* unmanaged<int, uint*, void> DeleteVertexArrays;
    public static delegate* unmanaged<uint, void> BindVertexArray;
    public static delegate* unmanaged<uint, void> EnableVertexAttribArray;
    /// <summary>
    /// The last argument is a byte offset into the buffer bound to ArrayBuffer at the time of the
    /// call, hence nint. The vertex array remembers that buffer, so binding another one later
    /// doesn't redirect the attribute.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, byte, int, nint, void> VertexAttribPointer;
    /// <summary>
    /// Hands whole numbers to the shader as integers, where VertexAttribPointer would turn them
    /// into floats.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, int, nint, void> VertexAttribIPointer;
    /// <summary>
    /// The second argument counts indices, not triangles, and the last is a byte offset into the
    /// bound index buffer: with UnsignedInt, index 30 starts at 120.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, nint, void> DrawElements;
    public static delegate* unmanaged<uint, int, int, void> DrawArrays;
    public static delegate* unmanaged<uint, uint> CreateShader;
    /// <summary>
    /// Takes an array of strings and an array of their lengths; without lengths each string must
    /// end in a zero byte.
    /// </summary>
    public static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    public static delegate* unmanaged<uint, void> CompileShader;
    public static delegate* unmanaged<uint, uint, int*, void> GetShaderiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog;
    public static delegate* unmanaged<uint> CreateProgram;
    public static delegate* unmanaged<uint, uint, void> AttachShader;
    /// <summary>
    /// Takes effect at the next LinkProgram, so it has to come before linking.
    /// </summary>
    public static delegate* unmanaged<uint, uint, byte*, void> BindAttribLocation;
    public static delegate* unmanaged<uint, void> LinkProgram;
    public static delegate* unmanaged<uint, uint, int*, void> GetProgramiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetProgramInfoLog;
    public static delegate* unmanaged<uint, void> UseProgram;
    public static delegate* unmanaged<uint, uint, int, int*, int*, uint*, byte*, void> GetActiveUniform;
    /// <summary>
    /// Gives -1 for a name that the linked program doesn't use. The Uniform calls silently ignore
    /// that location, so a misspelt name shows no error.
    /// </summary>
    public static delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    public static delegate* unmanaged<int, int, void> Uniform1i;
    public static delegate* unmanaged<int, float, void> Uniform1f;
    /// <summary>
    /// Sets values in the program that UseProgram made current. The count is in groups of four
    /// floats: 18 rows mean 18, not 72.
    /// </summary>
    public static delegate* unmanaged<int, int, float*, void> Uniform4fv;
    public static delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv;
    public static delegate* unmanaged<int, uint*, void> GenFramebuffers;
    public static delegate* unmanaged<int, uint*, void> DeleteFramebuffers;
    public static delegate* unmanaged<uint, uint, void> BindFramebuffer;
    public static delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D;
    public static delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer;
    public static delegate* unmanaged<uint, uint> CheckFramebufferStatus;
    public static delegate* unmanaged<int, uint*, void> GenRenderbuffers;
    public static delegate* unmanaged<int, uint*, void> DeleteRenderbuffers;
    public static delegate* unmanaged<uint, uint, void> BindRenderbuffer;
    public static delegate* unmanaged<uint, uint, int, int, void> RenderbufferStorage;
    public static delegate* unmanaged<uint, int, uint, int, int, void> RenderbufferStorageMultisample;
    /// <summary>
    /// Takes two corners of the source, then two of the destination, not widths and heights. A copy
    /// that includes depth must use Nearest.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer;

    /// <summary>
    /// Handle of raylib, or 0 when it couldn't be loaded; Find then skips its first step.
    /// </summary>
    private static nint library;
    /// <summary>
    /// The system's function for finding OpenGL calls by name, or null when there is none.
    /// </summary>
    private static delegate* unmanaged<byte*, nint> systemLookup;

    /// <summary>Finds every call in the context that the open window made current.</summary>
    public static void Load()
    {
        // Both have to be set before the first Find, which reads them.
        library = FindLibrary();
        systemLookup = FindSystemLookup();
        // The cast has to repeat the field's type, but the name is plain text: a wrong one that
        // still exists would compile and call another function with these arguments.
        GetIntegerv = (delegate* unmanaged<uint, int*, void>)Find("glGetIntegerv");
        GetString = (delegate* unmanaged<uint, byte*>)Find("glGetString");
        FenceSync = (delegate* unmanaged<uint, uint, nint>)Find("glFenceSync");
        DeleteSync = (delegate* unmanaged<nint, void>)Find("glDeleteSync");
        Enable = (delegate* unmanaged<uint, void>)Find("glEnable");
        Disable = (delegate* unmanaged<uint, void>)Find("glDisable");
        Viewport = (delegate* unmanaged<int, int, int, int, void>)Find("glViewport");
        ClearColor = (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor");
        DrawBuffer = (delegate* unmanaged<uint, void>)Find("glDrawBuffer");
        ReadBuffer = (delegate* unmanaged<uint, void>)Find("glReadBuffer");
        Clear = (delegate* unmanaged<uint, void>)Find("glClear");
        ColorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)Find("glColorMask");
        DepthMask = (delegate* unmanaged<byte, void>)Find("glDepthMask");
        DepthFunc = (delegate* unmanaged<uint, void>)Find("glDepthFunc");
        CullFace = (delegate* unmanaged<uint, void>)Find("glCullFace");
        FrontFace = (delegate* unmanaged<uint, void>)Find("glFrontFace");
        BlendFuncSeparate = (delegate* unmanaged<uint, uint, uint, uint, void>)Find("glBlendFuncSeparate");
        PixelStorei = (delegate* unmanaged<uint, int, void>)Find("glPixelStorei");
        ReadPixels = (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)Find("glReadPixels");
        GenTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");
        DeleteTextures = (delegate* unmanaged<int, uint*, void>)Find("glDeleteTextures");
        BindTexture = (delegate* unmanaged<uint, uint, void>)Find("glBindTexture");
        ActiveTexture = (delegate* unmanaged<uint, void>)Find("glActiveTexture");
        TexImage2D = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexImage2D");
        TexSubImage2D = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexSubImage2D");
        GetTexImage = (delegate* unmanaged<uint, int, uint, uint, void*, void>)Find("glGetTexImage");
        TexParameteri = (delegate* unmanaged<uint, uint, int, void>)Find("glTexParameteri");
        GenerateMipmap = (delegate* unmanaged<uint, void>)Find("glGenerateMipmap");
        GenBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenBuffers");
        DeleteBuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteBuffers");
        BindBuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindBuffer");
        BufferData = (delegate* unmanaged<uint, nint, void*, uint, void>)Find("glBufferData");
        GenVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glGenVertexArrays");
        DeleteVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glDeleteVertexArrays");
        BindVertexArray = (delegate* unmanaged<uint, void>)Find("glBindVertexArray");
        EnableVertexAttribArray = (delegate* unmanaged<uint, void>)Find("glEnableVertexAttribArray");
        VertexAttribPointer = (delegate* unmanaged<uint, int, uint, byte, int, nint, void>)Find("glVertexAttribPointer");
        VertexAttribIPointer = (delegate* unmanaged<uint, int, uint, int, nint, void>)Find("glVertexAttribIPointer");
        DrawElements = (delegate* unmanaged<uint, int, uint, nint, void>)Find("glDrawElements");
        DrawArrays = (delegate* unmanaged<uint, int, int, void>)Find("glDrawArrays");
        CreateShader = (delegate* unmanaged<uint, uint>)Find("glCreateShader");
        ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)Find("glShaderSource");
        CompileShader = (delegate* unmanaged<uint, void>)Find("glCompileShader");
        GetShaderiv = (delegate* unmanaged<uint, uint, int*, void>)Find("glGetShaderiv");
        GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetShaderInfoLog");
        CreateProgram = (delegate* unmanaged<uint>)Find("glCreateProgram");
        AttachShader = (delegate* unmanaged<uint, uint, void>)Find("glAttachShader");
        BindAttribLocation = (delegate* unmanaged<uint, uint, byte*, void>)Find("glBindAttribLocation");
        LinkProgram = (delegate* unmanaged<uint, void>)Find("glLinkProgram");
        GetProgramiv = (delegate* unmanaged<uint, uint, int*, void>)Find("glGetProgramiv");
        GetProgramInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetProgramInfoLog");
        UseProgram = (delegate* unmanaged<uint, void>)Find("glUseProgram");
        GetActiveUniform = (delegate* unmanaged<uint, uint, int, int*, int*, uint*, byte*, void>)Find("glGetActiveUniform");
        GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)Find("glGetUniformLocation");
        Uniform1i = (delegate* unmanaged<int, int, void>)Find("glUniform1i");
        Uniform1f = (delegate* unmanaged<int, float, void>)Find("glUniform1f");
        Uniform4fv = (delegate* unmanaged<int, int, float*, void>)Find("glUniform4fv");
        UniformMatrix4fv = (delegate* unmanaged<int, int, byte, float*, void>)Find("glUniformMatrix4fv");
        GenFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers");
        DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers");
        BindFramebuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindFramebuffer");
        FramebufferTexture2D = (delegate* unmanaged<uint, uint, uint, uint, int, void>)Find("glFramebufferTexture2D");
        FramebufferRenderbuffer = (delegate* unmanaged<uint, uint, uint, uint, void>)Find("glFramebufferRenderbuffer");
        CheckFramebufferStatus = (delegate* unmanaged<uint, uint>)Find("glCheckFramebufferStatus");
        GenRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        DeleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
        BindRenderbuffer = (delegate* unmanaged<uint, uint, void>)Find("glBindRenderbuffer");
        RenderbufferStorage = (delegate* unmanaged<uint, uint, int, int, void>)Find("glRenderbufferStorage");
        RenderbufferStorageMultisample = (delegate* unmanaged<uint, int, uint, int, int, void>)Find("glRenderbufferStorageMultisample");
        BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("glBlitFramebuffer");
    }

    /// <summary>The card's own memory; 0 where the driver doesn't tell.</summary>
    public static int MemoryMegabytes()
    {
        // Each maker has its own question; an unknown one leaves the answer at 0. In kilobytes, the first of up to four numbers.
        var answer = stackalloc int[4];
        // Room for four numbers, since the driver may write that many however few are used.
        GetIntegerv(0x9047, answer);
        // The second question is put only if the first left 0 behind, so a card that answers the
        // first keeps its answer.
        if (answer[0] == 0)
            GetIntegerv(0x87FC, answer);
        // Kilobytes to megabytes by dividing by 1024: 8388608 becomes 8192.
        return answer[0] >> 10;
    }

    /// <summary>
    /// Copies the driver's zero-terminated text into a string; a null pointer, as for an unknown
    /// name, becomes an empty string.
    /// </summary>
    public static string Text(uint name) => Marshal.PtrToStringUTF8((nint)GetString(name)) ?? "";

    private static nint FindLibrary()
    {
        // Searching on behalf of raylib's own assembly follows its rules for finding the native
        // library, so that this reaches the copy that opened the window, whose pointers are filled
        // in.
        var assembly = typeof(Raylib).Assembly;
        return NativeLibrary.TryLoad("raylib", assembly, null, out var found) ? found : 0;
    }

    private static delegate* unmanaged<byte*, nint> FindSystemLookup()
    {
        // Everything but Windows asks for the Linux library. Where that can't be loaded the result
        // is null, not an exception, and Find goes on to its later steps.
        var (file, name) = OperatingSystem.IsWindows() ? ("opengl32.dll", "wglGetProcAddress") : ("libGL.so.1", "glXGetProcAddressARB");
        return NativeLibrary.TryLoad(file, out var system) && NativeLibrary.TryGetExport(system, name, out var lookup)
            ? (delegate* unmanaged<byte*, nint>)lookup
            : null;
    }

    // The window library has already looked up every call for its own context; the system is asked only where it hides them.
    private static nint Find(string name)
    {
        // The export is a variable that holds the function's address, not the function, so it is
        // read through once more: "glClear" is sought as "glad_glClear". A variable still at 0
        // means that the call wasn't loaded, and the search goes on.
        if (library != 0 && NativeLibrary.TryGetExport(library, "glad_" + name, out var variable) && *(nint*)variable != 0)
            return *(nint*)variable;
        if (systemLookup != null)
        {
            // The lookup function wants zero-terminated bytes in unmanaged memory. It needs them
            // only during the call, so they are freed before the result is looked at.
            var text = Marshal.StringToCoTaskMemUTF8(name);
            var found = systemLookup((byte*)text);
            Marshal.FreeCoTaskMem(text);
            if (found != 0)
                return found;
        }
        // On Windows the lookup function gives null for the oldest calls, those of OpenGL 1.1,
        // which the library exports directly instead.
        if (OperatingSystem.IsWindows() && NativeLibrary.TryGetExport(NativeLibrary.Load("opengl32.dll"), name, out var old))
            return old;
        if (OperatingSystem.IsMacOS() && NativeLibrary.TryGetExport(NativeLibrary.Load("/System/Library/Frameworks/OpenGL.framework/OpenGL"), name, out var mac))
            return mac;
        // One missing call ends Load here: fields set before it keep their pointers, and those
        // after it stay null.
        throw new NotSupportedException($"The graphics driver has no {name}; version 3.3 is needed.");
    }
}
