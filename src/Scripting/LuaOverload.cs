/*
 * Describes a method, constructor or delegate as a row of argument slots: the object itself, then
 * type arguments, then parameters. LuaOverloads asks each form's Fit how well the stack matches
 * that row, then runs the body that Compile gives for the best one. The row is worked out once in
 * the constructor, while the body is built on first use and kept. Generic methods get a body that
 * closes the method over the types the script passes.
 */
using System.Reflection;

namespace Scripting;

/// <summary>One callable form of a method or constructor, with what it asks of a script's arguments.</summary>
internal sealed class LuaOverload
{
    /// <summary>
    /// Slot i is checked against stack index i + 1, so the order here must be the order in which
    /// scripts pass arguments.
    /// </summary>
    private readonly Type[] wanted;
    private readonly int required;
    private readonly bool takesRest;
    private readonly int typeArguments;
    private LuaCallback.Body? body;

    public LuaOverload(MethodBase method, Delegate? target = null)
    {
        Method = method;
        Target = target;
        var wantedTypes = new List<Type>();
        // HasSelf reads Method and Target, so both must be set before this.
        if (HasSelf)
            wantedTypes.Add(method.DeclaringType!);
        if (method.IsGenericMethodDefinition)
        {
            typeArguments = method.GetGenericArguments().Length;
            wantedTypes.AddRange(Enumerable.Repeat(typeof(Type), typeArguments));
        }

        // For an instance method M<T>(int a, string b = null, params int[] c) this starts at 2 and
        // ends at 3, with five slots wanted.
        required = wantedTypes.Count;
        foreach (var parameter in method.GetParameters())
        {
            // The script passes nothing for an out parameter; it only adds to Results.
            if (parameter.IsOut)
                continue;
            var type = parameter.ParameterType.IsByRef ? parameter.ParameterType.GetElementType()! : parameter.ParameterType;
            // A type such as T or List<T> is still open here, so any object is asked for; the
            // closed method made in CompileGeneric has the real type.
            wantedTypes.Add(type.ContainsGenericParameters ? typeof(object) : type);
            takesRest = parameter.IsDefined(typeof(ParamArrayAttribute), false);
            if (!takesRest && !parameter.HasDefaultValue)
                required = wantedTypes.Count;
        }

        wanted = [.. wantedTypes];
        if (wantedTypes.FindAll(static type => type.IsAssignableTo(typeof(Delegate))) is { Count: > 0 } functions)
            Tells = functions.Sum(static type => type.GetMethod("Invoke")?.GetParameters().Length ?? 0);
        // Counts ref and out parameters plus the return value: bool TryGet(string key, out int
        // value) gives 2. A constructor has no return type to test and counts its new object.
        Results = method.GetParameters().Count(parameter => parameter.ParameterType.IsByRef && !parameter.IsIn)
            + (method is MethodInfo { ReturnType: var result } && result == typeof(void) ? 0 : 1);
    }

    public MethodBase Method { get; }

    /// <summary>The delegate to call, when this is no member of an object that the script names.</summary>
    public Delegate? Target { get; }

    public int Results { get; }

    /// <summary>How many values the functions that it takes will hear; nothing when it takes none.</summary>
    public int? Tells { get; }

    public bool HasSelf => Target == null && !Method.IsStatic && !Method.IsConstructor;

    /// <summary>False for forms that no script value can fill.</summary>
    public static bool CanServe(MethodBase method)
    {
        var types = method.GetParameters().Select(parameter => parameter.ParameterType);
        if (method is MethodInfo { ReturnType: var result })
            types = types.Append(result);
        return types.All(type => !type.IsPointer && !type.IsFunctionPointer && !(type.HasElementType ? type.GetElementType()! : type).IsByRefLike)
            && (method as MethodInfo)?.ReturnType.IsByRef != true;
    }

    public LuaCallback.Body Compile(string title) =>
        body ??= typeArguments == 0 ? LuaCompiler.Call(this, title) : CompileGeneric(title);

    /// <summary>Says how well the arguments fit; below zero they do not.</summary>
    public int Fit(LuaState state, nint stack, int count)
    {
        if (count > wanted.Length && !takesRest)
            return -1;
        // An exact count earns one point, so with two arguments (int, int) beats (int, int, int =
        // 0) when the slots fit equally well.
        var total = count == wanted.Length ? 1 : 0;
        for (var i = 0; i < wanted.Length; i++)
        {
            if (i >= count)
                return i >= required ? total : -1;
            // The last slot is tested against the array type itself. If that fails, the arguments
            // are taken as loose elements, which add no points and are not checked here.
            var rest = takesRest && i == wanted.Length - 1;
            var fit = LuaFit.Of(state, stack, i + 1, wanted[i]);
            if (rest && fit < 0)
                return total;
            if (fit < 0)
                return -1;
            total += fit;
        }

        return total;
    }

    /// <summary>A generic method takes its types first: <c>owner:GetComponent(UILabel)</c>.</summary>
    private LuaCallback.Body CompileGeneric(string title)
    {
        var made = new Dictionary<string, LuaCallback.Body>();
        var first = HasSelf ? 2 : 1;
        return (state, stack) =>
        {
            var types = new Type[typeArguments];
            for (var i = 0; i < types.Length; i++)
            {
                // Each type is read at the same index because lua_remove moves the next one down.
                // Afterwards the stack looks as if the closed method had been called directly.
                types[i] = LuaStack.Read<Type>(state, stack, first) ?? throw new LuaArgumentException($"{title}: class expected");
                if (!state.Access.Opens(types[i]))
                    throw new LuaArgumentException($"{title}: {types[i].Name} is closed to scripts");
                LuaNative.lua_remove(stack, first);
            }

            // Assembly-qualified names keep apart types that share a name but come from different
            // assemblies.
            var key = string.Join(",", types.Select(type => type.AssemblyQualifiedName));
            if (!made.TryGetValue(key, out var call))
                made[key] = call = LuaCompiler.Call(new LuaOverload(((MethodInfo)Method).MakeGenericMethod(types)), title);
            return call(state, stack);
        };
    }
}
