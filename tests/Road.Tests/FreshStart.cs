using System.Reflection;
using System.Runtime.ExceptionServices;
using System.Runtime.Loader;

namespace Game.Road;

/// <summary>
/// Runs one start of the client as a new process would: its assemblies are loaded anew, so that nothing which an earlier
/// start has kept in memory can help this one. Only what lies in the folder goes from start to start. The assemblies stay
/// loaded: those that could be unloaded would take twice the time to compile.
/// </summary>
internal sealed class FreshStart : AssemblyLoadContext
{
    private static readonly string[] LoadedAnew = ["Engine", "Scripting", "GameClient", "Servers", "Road.Tests"];

    /// <summary>The steps must be a static method of a test class; it gets the folder of the installation.</summary>
    public static void Run(Installation installation, Action<string> steps)
    {
        var tests = new FreshStart().LoadFromAssemblyPath(PathOf("Road.Tests"));
        var journey = Find(tests, steps.Method).CreateDelegate<Action<string>>();
        try
        {
            Find(tests, ((Delegate)LoggedFaults.Watch).Method).Invoke(null, [() => journey(installation.Folder)]);
        }
        catch (TargetInvocationException fault) when (fault.InnerException != null)
        {
            ExceptionDispatchInfo.Throw(fault.InnerException);
        }
    }

    protected override Assembly? Load(AssemblyName name) =>
        LoadedAnew.Contains(name.Name) ? LoadFromAssemblyPath(PathOf(name.Name!)) : null;

    private static MethodInfo Find(Assembly tests, MethodInfo method) =>
        tests.GetType(method.DeclaringType!.FullName!)!.GetMethod(method.Name, BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)
        ?? throw new ArgumentException($"{method.Name} is no static method of {method.DeclaringType}; a lambda is none");

    private static string PathOf(string assembly) => Path.Combine(AppContext.BaseDirectory, assembly + ".dll");
}
