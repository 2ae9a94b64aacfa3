namespace Scripting;

/// <summary>Array elements for scripts, counted from 0 as everywhere in the client.</summary>
internal static class LuaArrays
{
    public static T Item<T>(T[] array, int index) => array[index];

    public static void SetItem<T>(T[] array, int index, T value) => array[index] = value;
}
