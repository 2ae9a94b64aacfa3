using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace Scripting;

/// <summary>
/// Lets a script function stand wherever managed code wants a delegate. Whoever calls it knows nothing of scripts:
/// a fault is reported and the delegate answers nothing, so that it stops only the script itself.
/// </summary>
public static class DelegateFactory
{
    private static readonly ConcurrentDictionary<Type, Func<LuaFunction, Delegate>> factories = [];

    public static Delegate Create(LuaFunction function, Type type) => factories.GetOrAdd(type, Compile)(function);

    /// <summary>Compiles what such a delegate needs, before a script hands over a function for one. Any thread may call it.</summary>
    public static void Prepare(Type type) => Create(null!, type);

    private static Func<LuaFunction, Delegate> Compile(Type type)
    {
        var invoke = type.GetMethod("Invoke")!;
        var function = Expression.Parameter(typeof(LuaFunction));
        var call = Expression.Variable(typeof(LuaCall));
        var parameters = Array.ConvertAll(invoke.GetParameters(), parameter => Expression.Parameter(parameter.ParameterType));
        var count = Expression.Constant(parameters.Length);

        var steps = new List<Expression>();
        steps.AddRange(parameters.Select(parameter => Expression.Call(call, nameof(LuaCall.Push), [parameter.Type], parameter)));
        var hasResult = invoke.ReturnType != typeof(void);
        steps.Add(Expression.Call(call, nameof(LuaCall.Run), null, count, Expression.Constant(hasResult ? 1 : 0)));
        if (hasResult)
            steps.Add(Expression.Call(call, nameof(LuaCall.Result), [invoke.ReturnType]));

        var visit = Expression.Block(
            [call],
            Expression.Assign(call, Expression.Call(function, nameof(LuaFunction.Begin), null, count)),
            Expression.TryFinally(Expression.Block(steps), Expression.Call(call, nameof(LuaCall.Dispose), null)));
        var fault = Expression.Parameter(typeof(Exception));
        var report = Expression.Call(function, nameof(LuaFunction.Report), null, fault);
        var body = Expression.TryCatch(visit, Expression.Catch(fault, Expression.Block(report, Expression.Default(invoke.ReturnType))));
        var inner = Expression.Lambda(type, body, parameters);
        return Expression.Lambda<Func<LuaFunction, Delegate>>(Expression.Convert(inner, typeof(Delegate)), function).Compile();
    }
}
