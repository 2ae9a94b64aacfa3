/*
 * Builds a stack function for a member as an expression tree over two shared parameters, state and
 * stack. Call handles methods, constructors and delegates, while Getter and Setter handle fields
 * and properties; each tree reads its arguments by stack index, pushes its results and ends with
 * their number. Conversions go through LuaStack, and private helpers, found by name through
 * reflection, cover self, optional arguments and open lists. Prepare then wraps the tree in a
 * delegate that moves from interpreted to compiled code and puts the member's title on argument
 * errors.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Scripting;

/// <summary>
/// Turns members into code that takes its arguments from a script stack and leaves its results there, without boxing.
/// Code is interpreted at first, since most members are called a few times only, and compiled once it proves busy.
/// </summary>
internal static class LuaCompiler
{
    /// <summary>
    /// The first 16 calls are interpreted; the 17th compiles the tree and runs the result.
    /// </summary>
    private const int BusyAfter = 16;

    private static readonly ParameterExpression state = Expression.Parameter(typeof(LuaState), "state");
    private static readonly ParameterExpression stack = Expression.Parameter(typeof(nint), "stack");

    public static LuaCallback.Body Call(LuaOverload overload, string title)
    {
        var method = overload.Method;
        var variables = new List<ParameterExpression>();
        var steps = new List<Expression>();
        var arguments = new List<Expression>();
        var results = new List<ParameterExpression>();
        // Stack indexes start at 1, which self takes if there is one.
        var place = overload.HasSelf ? 2 : 1;
        foreach (var parameter in method.GetParameters())
        {
            if (!parameter.ParameterType.IsByRef)
            {
                arguments.Add(Argument(parameter, parameter.ParameterType, place++));
                continue;
            }

            // A by-reference parameter needs a variable to point at. For an instance method bool
            // TryGet(int key, out string value), key is read from index 2, value takes no index,
            // and the script gets two results: the bool, then the string.
            var variable = Expression.Variable(parameter.ParameterType.GetElementType()!);
            variables.Add(variable);
            arguments.Add(variable);
            if (!parameter.IsOut)
                steps.Add(Expression.Assign(variable, Argument(parameter, variable.Type, place++)));
            // An in parameter is read but not given back; a ref parameter is both.
            if (!parameter.IsIn)
                results.Add(variable);
        }

        Expression call = method switch
        {
            ConstructorInfo constructor => Expression.New(constructor, arguments),
            _ when overload.Target != null => Expression.Invoke(Expression.Constant(overload.Target), arguments),
            _ => Expression.Call(overload.HasSelf ? Self(method.DeclaringType!) : null, (MethodInfo)method, arguments),
        };
        if (call.Type == typeof(void))
        {
            steps.Add(call);
        }
        else
        {
            var result = Expression.Variable(call.Type);
            variables.Add(result);
            results.Insert(0, result);
            steps.Add(Expression.Assign(result, call));
        }

        steps.AddRange(results.Select(Push));
        // The last expression of a block is its value, here the result count that a Body must
        // answer.
        steps.Add(Expression.Constant(results.Count));
        return Prepare(Expression.Block(variables, steps), title, method.DeclaringType!);
    }

    public static LuaCallback.Body Getter(MemberInfo member, string title) =>
        Prepare(Expression.Block(Push(Access(member)), Expression.Constant(1)), title, member.DeclaringType!);

    public static LuaCallback.Body Setter(MemberInfo member, string title)
    {
        var target = Access(member);
        return Prepare(Expression.Block(Expression.Assign(target, Read(target.Type, 2)), Expression.Constant(0)), title, member.DeclaringType!);
    }

    /// <summary>A missing argument takes the parameter's own default; an open list takes all that is left.</summary>
    private static Expression Argument(ParameterInfo parameter, Type type, int place)
    {
        if (parameter.IsDefined(typeof(ParamArrayAttribute), false))
            return Helper(nameof(ReadRest), type.GetElementType()!, place);
        if (!parameter.HasDefaultValue)
            return Read(type, place);
        // Reflection also reports null for a struct parameter declared with default, so
        // Expression.Default covers both cases.
        var value = parameter.DefaultValue;
        Expression ownDefault = value == null ? Expression.Default(type) : Expression.Convert(Expression.Constant(value), type);
        return Expression.Condition(Helper(nameof(IsGiven), null, place), Read(type, place), ownDefault);
    }

    private static MemberExpression Access(MemberInfo member)
    {
        // A property may lack either accessor, so both are asked.
        var isStatic = member is FieldInfo { IsStatic: true } or PropertyInfo { GetMethod.IsStatic: true } or PropertyInfo { SetMethod.IsStatic: true };
        return Expression.MakeMemberAccess(isStatic ? null : Self(member.DeclaringType!), member);
    }

    /// <summary>
    /// Unbox yields the place inside the box rather than a copy, so an assignment or a mutating
    /// method changes the very object the script holds.
    /// </summary>
    private static Expression Self(Type type) =>
        type.IsValueType ? Expression.Unbox(Helper(nameof(ReadBox), type, 1), type) : Helper(nameof(ReadSelf), type, 1);

    private static MethodCallExpression Read(Type type, int place) =>
        Expression.Call(typeof(LuaStack), nameof(LuaStack.Read), [type], state, stack, Expression.Constant(place));

    private static Expression Push(Expression value) =>
        Expression.Call(typeof(LuaStack), nameof(LuaStack.Push), [value.Type], state, stack, value);

    private static MethodCallExpression Helper(string name, Type? type, int place)
    {
        var method = typeof(LuaCompiler).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!;
        return Expression.Call(type == null ? method : method.MakeGenericMethod(type), state, stack, Expression.Constant(place));
    }

    private static LuaCallback.Body Prepare(Expression code, string title, Type owner)
    {
        var source = Expression.Lambda<LuaCallback.Body>(code, state, stack);
        // The interpreter of expressions changes copies of structures, not the boxed original.
        var compiled = owner.IsValueType ? source.Compile() : null;
        // Members of structures are compiled at once and never interpreted; for the rest, compiled
        // stays null until enough calls add up.
        var slow = compiled ?? source.Compile(preferInterpretation: true);
        var calls = 0;
        return (runState, runStack) =>
        {
            if (compiled == null && ++calls > BusyAfter)
                compiled = source.Compile();
            try
            {
                return (compiled ?? slow)(runState, runStack);
            }
            catch (LuaArgumentException problem) when (!problem.Message.StartsWith(title, StringComparison.Ordinal))
            {
                // The title is added only if the message does not start with it, so an error is
                // not labelled twice.
                throw new LuaArgumentException($"{title}: {problem.Message}");
            }
        };
    }

    private static T ReadSelf<T>(LuaState state, nint stack, int place) =>
        state.Objects.Find(stack, place) is T self ? self : throw NoSelf(state, stack, typeof(T));

    private static object ReadBox<T>(LuaState state, nint stack, int place) =>
        state.Objects.Find(stack, place) is T ? state.Objects.Find(stack, place)! : throw NoSelf(state, stack, typeof(T));

    private static LuaArgumentException NoSelf(LuaState state, nint stack, Type type) =>
        new($"called on {LuaStack.Describe(state, stack, 1)} instead of a {type.Name}; methods are called with ':'");

    /// <summary>
    /// None lies below Nil, so an argument left out and an explicit nil both lead to the default.
    /// </summary>
    private static bool IsGiven(LuaState state, nint stack, int place) => LuaNative.lua_type(stack, place) > LuaType.Nil;

    private static T[] ReadRest<T>(LuaState state, nint stack, int place)
    {
        // With place 2 and values at 2 to 4, top is 4 and count is 3. With place 3 and top 1,
        // because an earlier optional argument was left out too, count is -1, hence the Max below.
        var count = LuaNative.lua_gettop(stack) - place + 1;
        // A single array of the right type is passed on itself, not copied, so the callee works on
        // the script's own array.
        if (count == 1 && state.Objects.Find(stack, place) is T[] whole)
            return whole;
        var rest = new T[Math.Max(count, 0)];
        for (var i = 0; i < rest.Length; i++)
            rest[i] = LuaStack.Read<T>(state, stack, place + i);
        return rest;
    }
}
