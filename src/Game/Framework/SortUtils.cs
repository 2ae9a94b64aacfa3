/*
 * Sorts a list in place by insertion, shifting larger elements one place right.
 */
namespace Game;

/// <summary>Sorting that keeps the order of equal elements.</summary>
public static class SortUtils
{
    public static void InsertionSort<T>(IList<T> list, Comparison<T> comparison)
    {
        for (var i = 1; i < list.Count; i++)
        {
            var element = list[i];
            var place = i;
            // Stopping at a result of 0 keeps equals in order; 3,1,2 becomes 1,3,2, then 1,2,3.
            for (; place > 0 && comparison(list[place - 1], element) > 0; place--)
                list[place] = list[place - 1];
            list[place] = element;
        }
    }
}
