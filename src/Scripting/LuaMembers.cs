/*
 * Answers the script side's question for a name on a class. Find tries methods and constructors
 * first, then properties and fields, then nested classes, and leaves a tag with what it found:
 * "call" with a function and a flag, "value" with a getter and a setter, "fixed" with the value
 * itself, or nothing at all. FindCalls gathers the overloads, LuaOverload or LuaOverloads makes
 * them runnable, and LuaCallback puts them on the stack.
 */
using System.Reflection;

namespace Scripting;

/// <summary>Finds a class's public members by name and turns them into script functions.</summary>
internal sealed class LuaMembers(LuaState state)
{
    private const BindingFlags OfObjects = BindingFlags.Public | BindingFlags.Instance;

    /// <summary>Static members belong to the class's own table, so that only imported classes have them.</summary>
    private const BindingFlags OfClasses = OfObjects | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    /// <summary>Answers the script side's question for a member, whose name is the first argument.</summary>
    public int Find(Type type, bool isClass, nint stack)
    {
        // A key that is no string, such as a number, names no member; 0 means no results.
        if (LuaNative.lua_type(stack, 1) != LuaType.String)
            return 0;
        var name = LuaStack.ReadText(stack, 1)!;
        var calls = FindCalls(type, name, isClass);
        if (calls.Count > 0)
            return PushCall(stack, calls, $"{type.Name}.{name}");

        // The member declared deepest wins, so one that hides an inherited member is taken.
        // Indexers are passed over here because FindCalls offers them as Item and SetItem.
        var member = type.GetMember(name, MemberTypes.Property | MemberTypes.Field, isClass ? OfClasses : OfObjects)
            .Where(found => state.Access.Opens(type, found))
            .OrderByDescending(found => Depth(found.DeclaringType!))
            .FirstOrDefault(found => found is not PropertyInfo property || property.GetIndexParameters().Length == 0);
        // A constant cannot change, so its value is pushed in place of accessors.
        if (member is FieldInfo { IsLiteral: true } constant)
            return PushFixed(stack, () => LuaStack.PushAny(state, stack, constant.GetValue(null)));
        if (member != null)
            return PushValue(stack, member, $"{type.Name}.{name}");

        var nested = isClass ? type.GetNestedType(name, BindingFlags.Public) : null;
        return nested != null && state.Access.Opens(nested) ? PushFixed(stack, () => state.Classes.PushClass(stack, nested)) : 0;
    }

    public LuaCallback.Body OfDelegate(Delegate target) =>
        new LuaOverload(target.GetType().GetMethod("Invoke")!, target).Compile($"{target.Method.Name}");

    private static int Depth(Type type) => type.BaseType == null ? 0 : Depth(type.BaseType) + 1;

    private List<LuaOverload> FindCalls(Type type, string name, bool isClass)
    {
        // Arrays have no public get_Item method to reflect on, so the generic helpers of LuaArrays
        // are closed over the element type.
        if (name is "Item" or "SetItem" && type.IsArray)
            return [new LuaOverload(typeof(LuaArrays).GetMethod(name)!.MakeGenericMethod(type.GetElementType()!))];
        if (name == "ToInt" && type.IsEnum)
            return [new LuaOverload(((Func<Enum, long>)Convert.ToInt64).Method)];
        // The empty list keeps a delegate's constructor, which wants an object and a native
        // pointer, from being offered as New.
        if (name == "New" && isClass && type.IsAssignableTo(typeof(Delegate)))
            return [];

        var methodName = name switch { "Item" => "get_Item", "SetItem" => "set_Item", _ => name };
        var found = type.GetMember(methodName, MemberTypes.Method, isClass ? OfClasses : OfObjects)
            .Cast<MethodInfo>()
            .Where(method => state.Access.Opens(type, method) && LuaOverload.CanServe(method))
            // A member that hides an inherited one comes first; the hidden one drops out.
            .OrderByDescending(method => Depth(method.DeclaringType!))
            .DistinctBy(method => string.Join(",", method.GetParameters().Select(parameter => parameter.ParameterType)) + method.IsGenericMethod)
            .Select(method => new LuaOverload(method))
            .ToList();
        // Constructors answer to New only if the class has no usable public method of that name.
        if (found.Count == 0 && name == "New" && isClass && !type.IsAbstract && state.Access.Opens(type))
        {
            found.AddRange(type.GetConstructors()
                .Where(constructor => state.Access.Opens(type, constructor) && LuaOverload.CanServe(constructor))
                .Select(constructor => new LuaOverload(constructor)));
        }

        return found;
    }

    private int PushCall(nint stack, List<LuaOverload> calls, string title)
    {
        LuaStack.Push(stack, "call");
        LuaCallback.Push(state, stack, calls.Count == 1 ? calls[0].Compile(title) : new LuaOverloads(calls, title).Run);
        // True if at least one overload leaves more than one result, as a method with an out
        // parameter can.
        LuaNative.lua_pushboolean(stack, calls.Exists(call => call.Results > 1) ? 1 : 0);
        return 3;
    }

    private int PushValue(nint stack, MemberInfo member, string title)
    {
        LuaStack.Push(stack, "value");
        // A nil in place of a getter or setter marks that direction as closed; a field always gets
        // a getter, and a readonly one gets no setter.
        if (member is PropertyInfo property && property.GetMethod?.IsPublic != true)
            LuaNative.lua_pushnil(stack);
        else
            LuaCallback.Push(state, stack, LuaCompiler.Getter(member, title));
        if (member is FieldInfo { IsInitOnly: true } || (member is PropertyInfo changed && changed.SetMethod?.IsPublic != true))
            LuaNative.lua_pushnil(stack);
        else
            LuaCallback.Push(state, stack, LuaCompiler.Setter(member, title));
        return 3;
    }

    /// <summary>
    /// The push action must leave exactly one value, since the answer 2 counts it and the tag.
    /// </summary>
    private static int PushFixed(nint stack, Action push)
    {
        LuaStack.Push(stack, "fixed");
        push();
        return 2;
    }
}
