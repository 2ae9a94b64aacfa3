using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Compiles the client's methods beside the first scenes, before anybody calls them: otherwise the first battle, bag or talk
/// stands still while the runtime compiles what it shows.
/// </summary>
public static class EarlyCompiler
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Returns at once; the thread ends when everything is compiled, or with the program.</summary>
    public static Thread Start()
    {
        var thread = new Thread(static () => Guard.Run(Compile))
        {
            IsBackground = true,
            Priority = ThreadPriority.Lowest,
            Name = nameof(EarlyCompiler),
        };
        thread.Start();
        return thread;
    }

    private static void Compile()
    {
        Assembly[] client = [typeof(EarlyCompiler).Assembly, typeof(Host).Assembly, typeof(LuaState).Assembly];
        foreach (var type in client.SelectMany(static one => one.GetTypes()).Where(static type => !type.ContainsGenericParameters))
        {
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)).Where(IsOwnCode))
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }

    /// <summary>False for what the runtime or a native library provides, and for what needs a type first.</summary>
    private static bool IsOwnCode(MethodBase method) => !method.IsAbstract && !method.ContainsGenericParameters
        && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl) && !method.MethodImplementationFlags.HasFlag(MethodImplAttributes.Runtime);
}
