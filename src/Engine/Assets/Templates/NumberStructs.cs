using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Structs made of nothing but single-precision numbers: vectors, colours, rectangles, curve keys.</summary>
internal static class NumberStructs
{
    private static readonly ConcurrentDictionary<Type, int> sizes = new();
    private static readonly ConcurrentDictionary<Type, Func<float[], object>> makers = new();

    /// <summary>How many numbers the struct holds; 0 when it is none of these.</summary>
    public static int CountOf(Type type) => sizes.GetOrAdd(type, static type => Count(type));

    /// <summary>Numbers that are not given are 0.</summary>
    public static object Make(Type type, float[] numbers)
    {
        Array.Resize(ref numbers, CountOf(type));
        return makers.GetOrAdd(type, static type => typeof(NumberStructs)
            .GetMethod(nameof(Read), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(type).CreateDelegate<Func<float[], object>>())(numbers);
    }

    private static object Read<T>(float[] numbers) where T : struct => MemoryMarshal.Read<T>(MemoryMarshal.AsBytes<float>(numbers));

    private static int Count(Type type)
    {
        if (!type.IsValueType || type.IsPrimitive || type.IsEnum)
            return 0;
        var count = 0;
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            var part = field.FieldType == typeof(float) ? 1 : Count(field.FieldType);
            if (part == 0)
                return 0;
            count += part;
        }
        return count;
    }
}
