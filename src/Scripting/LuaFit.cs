/*
 * Scores one script value against one wanted type: -1 means it does not fit, 20 is the best, and
 * the numbers between rank looser fits. Of branches on the script type, then leaves numbers to
 * OfNumber, managed objects to OfObject and most plain cases to Prefer. The scores matter only
 * against each other, so changing one can shift which overload wins.
 */
namespace Scripting;

/// <summary>Says how well a script value suits a wanted type, so that a call finds its overload.</summary>
internal static class LuaFit
{
    /// <summary>For a whole number the first of these that can hold it is the best; for a broken one the last two.</summary>
    private static readonly TypeCode[] numberOrder =
    [
        TypeCode.Int32, TypeCode.Int64, TypeCode.UInt32, TypeCode.UInt64, TypeCode.Int16, TypeCode.UInt16,
        TypeCode.Byte, TypeCode.SByte, TypeCode.Single, TypeCode.Double,
    ];

    public static int Of(LuaState state, nint stack, int index, Type wanted)
    {
        wanted = Nullable.GetUnderlyingType(wanted) is { } inner ? inner : wanted;
        switch (LuaNative.lua_type(stack, index))
        {
            case LuaType.Nil or LuaType.None or LuaType.LightUserdata:
                return wanted.IsValueType ? -1 : 5;
            case LuaType.Boolean:
                return Prefer(wanted, typeof(bool));
            case LuaType.Number:
                return OfNumber(LuaNative.lua_tonumber(stack, index), wanted);
            case LuaType.String:
                return wanted == typeof(byte[]) || wanted == typeof(LuaBytes) ? 4 : Prefer(wanted, typeof(string));
            case LuaType.Function:
                return wanted.IsAssignableTo(typeof(Delegate)) ? 20 : Prefer(wanted, typeof(LuaFunction));
            case LuaType.Table:
                // The tables of value types and of classes are tables too, so both are ruled out
                // before the value counts as a list or a LuaTable.
                if (state.Values.KindOf(stack, index) is { } kind)
                    return Prefer(wanted, kind.Type);
                if (state.Classes.FindClass(stack, index) != null)
                    return wanted == typeof(Type) ? 20 : -1;
                return wanted.IsArray || (wanted.IsGenericType && wanted.GetGenericTypeDefinition() == typeof(List<>))
                    ? 10
                    : Prefer(wanted, typeof(LuaTable));
            case LuaType.Userdata:
                return OfObject(state.Objects.Find(stack, index), wanted);
            default:
                return -1;
        }
    }

    private static int Prefer(Type wanted, Type own) => wanted == own ? 20 : wanted.IsAssignableFrom(own) ? 2 : -1;

    private static int OfNumber(double value, Type wanted)
    {
        // Must precede the lookup, since GetTypeCode gives an enumeration the code of its
        // underlying type.
        if (wanted.IsEnum)
            return 3;
        var place = Array.IndexOf(numberOrder, Type.GetTypeCode(wanted));
        if (place < 0)
            return wanted == typeof(object) ? 2 : wanted == typeof(string) ? 1 : -1;
        // 2.5 scores 19 for double, 18 for float and 3 for int.
        if (value != Math.Floor(value))
            return wanted == typeof(double) || wanted == typeof(float) ? 10 + place : 3;
        // 5 scores 20 for int, 19 for long and 11 for double; 3000000000 does not fit an int,
        // which drops to 3, so long wins with 19.
        return Holds(numberOrder[place], value) ? 20 - place : 3;
    }

    private static bool Holds(TypeCode type, double value) => type switch
    {
        TypeCode.Int32 => value is >= int.MinValue and <= int.MaxValue,
        TypeCode.UInt32 => value is >= 0 and <= uint.MaxValue,
        TypeCode.UInt64 => value >= 0,
        TypeCode.Int16 => value is >= short.MinValue and <= short.MaxValue,
        TypeCode.UInt16 => value is >= 0 and <= ushort.MaxValue,
        TypeCode.Byte => value is >= 0 and <= byte.MaxValue,
        TypeCode.SByte => value is >= sbyte.MinValue and <= sbyte.MaxValue,
        _ => true,
    };

    private static int OfObject(object? value, Type wanted)
    {
        // A boxed long, ulong or enumeration value may still serve as another number, with a low
        // 4; null ends at -1.
        if (value == null || !wanted.IsInstanceOfType(value))
            return value is long or ulong or Enum && wanted.IsPrimitive && wanted != typeof(bool) ? 4 : -1;
        var distance = 0;
        // Each step up to a base class costs one point. An interface is never met on the way, so
        // the whole chain counts: a class directly under object gives distance 2 and scores 18.
        for (var type = value.GetType(); type != null && type != wanted; type = type.BaseType)
            distance++;
        return Math.Max(20 - distance, 2);
    }
}
