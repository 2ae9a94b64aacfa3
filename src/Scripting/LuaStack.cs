/*
 * Converts values in both directions between .NET types and script stack slots. Push<T> chooses by
 * the static type and hands what it cannot settle to PushAny, which goes by the runtime type and
 * finally wraps the value through state.Objects. Read<T> sends numbers through ReadNumber or
 * ReadWhole and the rest through ReadReference to ReadAs, where the wanted type decides; ReadAny
 * and ReadObject let the script value decide instead. A value that cannot become the wanted type
 * ends in a LuaArgumentException, whose text uses Describe.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using System.Text;

namespace Scripting;

/// <summary>
/// Moves single values between managed code and a script stack. The typed forms are compiled for each value type,
/// so numbers and truth values cross without boxing.
/// </summary>
internal static unsafe class LuaStack
{
    /// <summary>Up to here a script number holds every whole number exactly.</summary>
    private const long ExactWhole = 1L << 53;

    /// <summary>
    /// A long or ulong beyond 2^53 matches no number branch, since a double would turn
    /// 9007199254740993 into 9007199254740992. It goes on to PushAny, as do char and decimal.
    /// </summary>
    public static void Push<T>(LuaState state, nint stack, T value)
    {
        // The cast through object is only how C# lets a T become a double. For a value type the
        // JIT knows T, so it drops the box and the branches that cannot apply.
        if (typeof(T) == typeof(double))
            LuaNative.lua_pushnumber(stack, (double)(object)value!);
        else if (typeof(T) == typeof(float))
            LuaNative.lua_pushnumber(stack, (float)(object)value!);
        else if (typeof(T) == typeof(int))
            LuaNative.lua_pushnumber(stack, (int)(object)value!);
        else if (typeof(T) == typeof(uint))
            LuaNative.lua_pushnumber(stack, (uint)(object)value!);
        else if (typeof(T) == typeof(bool))
            LuaNative.lua_pushboolean(stack, (bool)(object)value! ? 1 : 0);
        else if (typeof(T) == typeof(byte))
            LuaNative.lua_pushnumber(stack, (byte)(object)value!);
        else if (typeof(T) == typeof(sbyte))
            LuaNative.lua_pushnumber(stack, (sbyte)(object)value!);
        else if (typeof(T) == typeof(short))
            LuaNative.lua_pushnumber(stack, (short)(object)value!);
        else if (typeof(T) == typeof(ushort))
            LuaNative.lua_pushnumber(stack, (ushort)(object)value!);
        else if (typeof(T) == typeof(long) && (long)(object)value! is >= -ExactWhole and <= ExactWhole)
            LuaNative.lua_pushnumber(stack, (long)(object)value!);
        else if (typeof(T) == typeof(ulong) && (ulong)(object)value! <= ExactWhole)
            LuaNative.lua_pushnumber(stack, (ulong)(object)value!);
        else if (typeof(T).IsEnum)
            state.Objects.Push(stack, EnumBox<T>.Of(value));
        else if (typeof(T).IsValueType && state.Values.Find(typeof(T)) is ILuaValueKind<T> kind)
            kind.Push(state, stack, value);
        else
            PushAny(state, stack, value);
    }

    /// <summary>Pushes by the value's own type.</summary>
    public static void PushAny(LuaState state, nint stack, object? value)
    {
        switch (value)
        {
            case null: LuaNative.lua_pushnil(stack); return;
            case string text: Push(stack, text); return;
            case double number: LuaNative.lua_pushnumber(stack, number); return;
            case bool truth: LuaNative.lua_pushboolean(stack, truth ? 1 : 0); return;
            // A handle's reference means something only in its own state. One from another state
            // falls through and is treated like any other object.
            case LuaHandle handle when handle.State == state: handle.PushSelf(stack); return;
            // Goes over byte for byte, with no UTF-8 encoding in between.
            case LuaBytes bytes: Push(stack, bytes.Bytes); return;
        }

        if (value is ValueType)
        {
            switch (value)
            {
                // Leaves before the default case, so that an enumeration value reaches
                // state.Objects and keeps its type instead of becoming a bare number.
                case Enum: break;
                case int number: LuaNative.lua_pushnumber(stack, number); return;
                case uint number: LuaNative.lua_pushnumber(stack, number); return;
                case float number: LuaNative.lua_pushnumber(stack, number); return;
                case byte number: LuaNative.lua_pushnumber(stack, number); return;
                case sbyte number: LuaNative.lua_pushnumber(stack, number); return;
                case short number: LuaNative.lua_pushnumber(stack, number); return;
                case ushort number: LuaNative.lua_pushnumber(stack, number); return;
                // A character crosses as its code: 'A' becomes 65, not text.
                case char letter: LuaNative.lua_pushnumber(stack, letter); return;
                case decimal number: LuaNative.lua_pushnumber(stack, (double)number); return;
                // Larger values drop to the default case and, if no value kind takes them, are
                // carried as objects that ReadUnusualNumber can unpack without loss.
                case long number and >= -ExactWhole and <= ExactWhole: LuaNative.lua_pushnumber(stack, number); return;
                case ulong number and <= ExactWhole: LuaNative.lua_pushnumber(stack, number); return;
                default:
                    if (state.Values.Find(value.GetType()) is not { } kind)
                        break;
                    kind.PushBoxed(state, stack, value);
                    return;
            }
        }
        else if (state.IsGone(value))
        {
            // An object that the state reports as gone becomes nil, so a script can find out with
            // an ordinary nil test.
            LuaNative.lua_pushnil(stack);
            return;
        }

        state.Objects.Push(stack, value);
    }

    public static void Push(nint stack, string text)
    {
        const int Short = 256;
        // The worst case is (length + 1) * 3 bytes: 84 characters need at most 255 and use the
        // stack buffer, 85 may need 258 and get an array.
        var size = Encoding.UTF8.GetMaxByteCount(text.Length);
        var buffer = size <= Short ? stackalloc byte[Short] : new byte[size];
        Push(stack, buffer[..Encoding.UTF8.GetBytes(text, buffer)]);
    }

    public static void Push(nint stack, ReadOnlySpan<byte> bytes)
    {
        // The bytes need to stay pinned only during the call, because the interpreter keeps its
        // own copy.
        fixed (byte* first = bytes)
            LuaNative.lua_pushlstring(stack, first, (nuint)bytes.Length);
    }

    public static T Read<T>(LuaState state, nint stack, int index)
    {
        // Follows the script's idea of truth: only nil and false are false, so 0 and empty text
        // read as true, and this never throws for a wrong type.
        if (typeof(T) == typeof(bool))
            return (T)(object)(LuaNative.lua_toboolean(stack, index) != 0);
        if (typeof(T) == typeof(double))
            return (T)(object)ReadNumber(state, stack, index);
        if (typeof(T) == typeof(float))
            return (T)(object)(float)ReadNumber(state, stack, index);
        if (typeof(T) == typeof(int))
            return (T)(object)(int)ReadWhole(state, stack, index);
        if (typeof(T) == typeof(uint))
            return (T)(object)(uint)ReadWhole(state, stack, index);
        if (typeof(T) == typeof(byte))
            return (T)(object)(byte)ReadWhole(state, stack, index);
        if (typeof(T) == typeof(sbyte))
            return (T)(object)(sbyte)ReadWhole(state, stack, index);
        if (typeof(T) == typeof(short))
            return (T)(object)(short)ReadWhole(state, stack, index);
        if (typeof(T) == typeof(ushort))
            return (T)(object)(ushort)ReadWhole(state, stack, index);
        if (typeof(T) == typeof(char))
            return (T)(object)(char)ReadWhole(state, stack, index);
        if (typeof(T) == typeof(long))
            return (T)(object)ReadWhole(state, stack, index);
        // ReadWhole hands back the 64 bits as a long, and this cast gives them their unsigned
        // meaning again.
        if (typeof(T) == typeof(ulong))
            return (T)(object)(ulong)ReadWhole(state, stack, index);
        if (typeof(T) == typeof(decimal))
            return (T)(object)(decimal)ReadNumber(state, stack, index);
        // Takes a plain number as well as an enumeration object, since ReadWhole understands both.
        if (typeof(T).IsEnum)
            return EnumBox<T>.From(ReadWhole(state, stack, index));
        // Only a table is read field by field by the kind. A structure carried as userdata goes on
        // to ReadReference, which unboxes it.
        if (typeof(T).IsValueType && state.Values.Find(typeof(T)) is ILuaValueKind<T> kind && LuaNative.lua_type(stack, index) == LuaType.Table)
            return kind.Read(state, stack, index);
        return ReadReference<T>(state, stack, index);
    }

    /// <summary>Reads without knowing what is wanted.</summary>
    public static object? ReadAny(LuaState state, nint stack, int index)
    {
        switch (LuaNative.lua_type(stack, index))
        {
            case LuaType.Boolean: return LuaNative.lua_toboolean(stack, index) != 0;
            case LuaType.Number: return LuaNative.lua_tonumber(stack, index);
            case LuaType.String: return ReadText(stack, index);
            case LuaType.Function: return ReadHandle(state, stack, index);
            case LuaType.Userdata: return state.Objects.Find(stack, index);
            case LuaType.Table:
                // The order matters: a table that stands for a structure or a class must be
                // recognised before the fallback makes a handle of it.
                return state.Values.KindOf(stack, index)?.ReadBoxed(state, stack, index)
                    ?? state.Classes.FindClass(stack, index)
                    ?? (object)ReadHandle(state, stack, index);
            default: return null;
        }
    }

    /// <summary>Reads for whoever takes any object. A whole number is one there, too, or formats and keys wouldn't know it.</summary>
    public static object? ReadObject(LuaState state, nint stack, int index)
    {
        if (LuaNative.lua_type(stack, index) != LuaType.Number)
            return ReadAny(state, stack, index);
        var number = LuaNative.lua_tonumber(stack, index);
        // The round trip tells whole from broken numbers: 3.0 gives the int 3, 2.5 goes on and
        // stays a double.
        if (number == (int)number)
            return (int)number;
        // 3000000000 becomes a long, while 1e300 and NaN stay doubles. The cast to object keeps
        // the two branches apart; without it the long would be widened back to a double.
        return Math.Abs(number) <= ExactWhole && number == (long)number ? (long)number : (object)number;
    }

    public static LuaHandle ReadHandle(LuaState state, nint stack, int index) =>
        state.HandleOf(stack, index, LuaNative.lua_type(stack, index));

    public static string? ReadText(nint stack, int index)
    {
        if (LuaNative.lua_type(stack, index) is not (LuaType.String or LuaType.Number))
            return null;
        nuint length;
        // A copy, since a number would turn into text in its own place and confuse a running traversal.
        LuaNative.lua_pushvalue(stack, index);
        var text = LuaNative.lua_tolstring(stack, -1, &length);
        // Decoded before the pop, because text made from a number is held only by the copy on the
        // stack.
        var result = Encoding.UTF8.GetString(text, (int)length);
        LuaNative.lua_settop(stack, -2);
        return result;
    }

    /// <summary>
    /// Works on the slot itself, so a number there would be turned into text in place; ReadAs
    /// checks for a string first. The result is a managed copy, as the interpreter owns the memory
    /// behind the pointer.
    /// </summary>
    public static byte[] ReadBytes(nint stack, int index)
    {
        nuint length;
        var text = LuaNative.lua_tolstring(stack, index, &length);
        return new ReadOnlySpan<byte>(text, (int)length).ToArray();
    }

    public static string Describe(LuaState state, nint stack, int index)
    {
        var type = LuaNative.lua_type(stack, index);
        // Userdata with a live object is named by its .NET type; without one it falls to the last
        // case and reads "userdata".
        return type switch
        {
            LuaType.None => "nothing",
            LuaType.Userdata when state.Objects.Find(stack, index) is { } value => value.GetType().Name,
            LuaType.LightUserdata => "null",
            _ => type.ToString().ToLowerInvariant(),
        };
    }

    private static double ReadNumber(LuaState state, nint stack, int index)
    {
        var number = LuaNative.lua_tonumber(stack, index);
        // lua_tonumber also gives 0 for what it cannot convert, so the type is looked at only
        // then. Other numbers, and text such as "12", cost a single native call.
        return number != 0 || LuaNative.lua_type(stack, index) == LuaType.Number ? number : ReadUnusualNumber(state, stack, index).Number;
    }

    private static long ReadWhole(LuaState state, nint stack, int index)
    {
        var number = LuaNative.lua_tonumber(stack, index);
        if (number == 0 && LuaNative.lua_type(stack, index) != LuaType.Number)
            return ReadUnusualNumber(state, stack, index).Whole;
        // Fractions are cut off, so 2.9 gives 2. From 2^63 up the value passes through ulong to
        // keep its bits: 2^63 comes back as long.MinValue, which Read<ulong> turns into 2^63
        // again.
        return number >= long.MaxValue ? (long)(ulong)number : (long)number;
    }

    /// <summary>Enumeration values and the carried 64-bit numbers serve as numbers too.</summary>
    private static (double Number, long Whole) ReadUnusualNumber(LuaState state, nint stack, int index)
    {
        switch (LuaNative.lua_type(stack, index) == LuaType.Userdata ? state.Objects.Find(stack, index) : null)
        {
            // Both forms are returned because a double cannot hold each long: for 2^53 + 1 Number
            // is rounded, but Whole is exact.
            case long number: return (number, number);
            case ulong number: return (number, (long)number);
            case Enum value: return (Convert.ToInt64(value), Convert.ToInt64(value));
        }

        // Text arrives here only after lua_tonumber gave 0, so this tells "0", which passes, from
        // "abc", which throws.
        if (LuaNative.lua_type(stack, index) == LuaType.String && double.TryParse(ReadText(stack, index), out var parsed))
            return (parsed, (long)parsed);
        throw new LuaArgumentException($"number expected, got {Describe(state, stack, index)}");
    }

    private static T ReadReference<T>(LuaState state, nint stack, int index)
    {
        // A live object of the right type is handed back as it is, before any conversion is tried.
        if (state.Objects.Find(stack, index) is T known)
            return known;
        return (T)ReadAs(state, stack, index, typeof(T))!;
    }

    private static object? ReadAs(LuaState state, nint stack, int index, Type wanted)
    {
        var type = LuaNative.lua_type(stack, index);
        // A missing argument, nil and light userdata all count as null, which reference types and
        // nullables accept and other value types refuse.
        if (type is LuaType.None or LuaType.Nil or LuaType.LightUserdata)
        {
            return !wanted.IsValueType || Nullable.GetUnderlyingType(wanted) != null
                ? null
                : throw new LuaArgumentException($"{wanted.Name} expected, got {Describe(state, stack, index)}");
        }

        // Reads the inner type: for int? the number 5 comes back as a boxed int, which
        // ReadReference's cast unboxes to int?.
        if (Nullable.GetUnderlyingType(wanted) is { } inner)
            return LuaReaders.Read(inner, state, stack, index);
        if (wanted == typeof(string) && type is LuaType.String or LuaType.Number)
            return ReadText(stack, index);
        if (type == LuaType.String && wanted == typeof(byte[]))
            return ReadBytes(stack, index);
        if (type == LuaType.String && wanted == typeof(LuaBytes))
            return new LuaBytes(ReadBytes(stack, index));
        // Delegate and MulticastDelegate themselves have no signature to build a wrapper for, so
        // they are left out.
        if (type == LuaType.Function && wanted.IsAssignableTo(typeof(Delegate)) && wanted != typeof(Delegate) && wanted != typeof(MulticastDelegate))
            return ((LuaFunction)ReadHandle(state, stack, index)).ToDelegate(wanted);
        // A class table is not taken for a list. ReadList gives null when no array or List<T> is
        // wanted, and the read then goes on below.
        if (type == LuaType.Table && state.Classes.FindClass(stack, index) == null && ReadList(state, stack, index, wanted) is { } list)
            return list;

        // Serves wider types, such as interfaces and base classes, with whatever the script value
        // naturally becomes.
        var value = ReadObject(state, stack, index);
        if (wanted.IsInstanceOfType(value))
            return value;
        throw new LuaArgumentException($"{wanted.Name} expected, got {Describe(state, stack, index)}");
    }

    /// <summary>Fills an array or a list from a script table's list part.</summary>
    private static IList? ReadList(LuaState state, nint stack, int index, Type wanted)
    {
        var isList = wanted.IsGenericType && wanted.GetGenericTypeDefinition() == typeof(List<>);
        if (!wanted.IsArray && !isList)
            return null;
        // The length of a table with holes may be any border, so items after a nil can be left
        // out.
        var count = (int)LuaNative.lua_objlen(stack, index);
        var element = wanted.IsArray ? wanted.GetElementType()! : wanted.GetGenericArguments()[0];
        var list = isList ? (IList)Activator.CreateInstance(wanted)! : Array.CreateInstance(element, count);
        // The copy puts the table at -1 for each turn, so a negative index stays usable although
        // elements are pushed above it.
        LuaNative.lua_pushvalue(stack, index);
        for (var i = 0; i < count; i++)
        {
            // Script lists begin at 1, so item i + 1 fills position i.
            LuaNative.lua_rawgeti(stack, -1, i + 1);
            var value = LuaReaders.Read(element, state, stack, -1);
            // Popping the element brings the table back to -1 for the next turn.
            LuaNative.lua_settop(stack, -2);
            if (isList)
                list.Add(value);
            else
                list[i] = value;
        }

        LuaNative.lua_settop(stack, -2);
        return list;
    }

    /// <summary>Keeps one box for each enumeration value in use.</summary>
    private static class EnumBox<T>
    {
        /// <summary>
        /// There is one dictionary for each T, shared by all states, hence the lock. Reusing the
        /// box spares an allocation on each push.
        /// </summary>
        private static readonly Dictionary<long, object> boxes = [];

        public static object Of(T value)
        {
            lock (boxes)
            {
                var number = ToNumber(value);
                if (!boxes.TryGetValue(number, out var box))
                    boxes[number] = box = value!;
                return box;
            }
        }

        /// <summary>
        /// BitCast demands equal sizes, so the size of T picks the arm. Widening is unsigned: -1 in
        /// an int enumeration gets the key 4294967295, which is fine for a key that only has to be
        /// distinct.
        /// </summary>
        private static long ToNumber(T value) => Unsafe.SizeOf<T>() switch
        {
            1 => Unsafe.BitCast<T, byte>(value),
            2 => Unsafe.BitCast<T, ushort>(value),
            4 => Unsafe.BitCast<T, uint>(value),
            _ => Unsafe.BitCast<T, long>(value),
        };

        /// <summary>
        /// Keeps just the low bits that fit T, which undoes ToNumber: -1 for an int enumeration is
        /// cut to 0xFFFFFFFF and reads as -1 again.
        /// </summary>
        public static T From(long number) => Unsafe.SizeOf<T>() switch
        {
            1 => Unsafe.BitCast<byte, T>((byte)number),
            2 => Unsafe.BitCast<ushort, T>((ushort)number),
            4 => Unsafe.BitCast<uint, T>((uint)number),
            _ => Unsafe.BitCast<long, T>(number),
        };
    }
}
