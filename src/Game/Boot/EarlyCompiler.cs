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
        var types = client.SelectMany(static one => one.GetTypes()).Where(static type => !type.ContainsGenericParameters).ToList();
        var generics = new HashSet<MethodBase>();
        var delegates = new HashSet<Type>();
        foreach (var type in types)
        {
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)).Where(IsOwnCode))
            {
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
                CompileGenerics(method, generics);
                if (method.IsPublic)
                    delegates.UnionWith(method.GetParameters().Select(static parameter => parameter.ParameterType).Where(IsOpenToScripts));
            }
        }
        foreach (var type in types.Where(static type => type.IsSubclassOf(typeof(Component)) || StoredMembers.IsRecord(type)))
            StoredMembers.Of(type).Prepare();
        foreach (var type in delegates)
            DelegateFactory.Prepare(type);
    }

    /// <summary>Methods of generic types and generic methods exist once for each kind of value, so the ones called here have no code yet.</summary>
    private static void CompileGenerics(MethodBase caller, HashSet<MethodBase> known)
    {
        foreach (var called in CalledMethods.Of(caller))
        {
            if (!(called.IsGenericMethod || called.DeclaringType is { IsGenericType: true }) || !IsOwnCode(called) || !known.Add(called))
                continue;
            RuntimeTypeHandle[] arguments =
            [
                .. called.DeclaringType!.GetGenericArguments().Select(static type => type.TypeHandle),
                .. called.IsGenericMethod ? called.GetGenericArguments().Select(static type => type.TypeHandle) : [],
            ];
            RuntimeHelpers.PrepareMethod(called.MethodHandle, arguments);
            CompileGenerics(called, known);
        }
    }

    private static bool IsOpenToScripts(Type type) => type.IsSubclassOf(typeof(MulticastDelegate)) && !type.ContainsGenericParameters
        && type.GetMethod("Invoke")!.GetParameters().All(static parameter => !parameter.ParameterType.IsByRefLike && !parameter.ParameterType.IsByRef);

    /// <summary>False for what the runtime or a native library provides, and for what needs a type first.</summary>
    private static bool IsOwnCode(MethodBase method) => !method.IsAbstract && !method.ContainsGenericParameters
        && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl) && !method.MethodImplementationFlags.HasFlag(MethodImplAttributes.Runtime);
}
