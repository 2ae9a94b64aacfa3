/*
 * Checks who hears of an attribute's change, in what order and with which values, and that the
 * insertion sort is stable.
 */
namespace Game.Tests;

public class AttributeTests
{
    [Fact]
    public void Each_change_tells_the_key_then_everyone_with_new_and_old_value()
    {
        var heard = new List<string>();
        var attributes = new QVAttrBase();
        attributes.AddListener((key, value, old) => heard.Add($"any {key}: {old ?? "-"} > {value}"));
        attributes.AddListener(5, (value, old) => heard.Add($"five: {old ?? "-"} > {value}"));
        attributes.AddListener(5, value => heard.Add("five is " + value));
        attributes.AddListener(5, () => heard.Add("five changed"));

        attributes.Set(5, 10);
        // The sum is boxed as a new object, so silence here shows that values are compared by
        // equality and not by reference.
        attributes.Set(5, 5 + 5);
        attributes.Set(6, "x");
        // Dispatch tells the listeners without storing, so the value read below is still "x".
        attributes.Dispatch(6, "y");

        Assert.Equal(
            ["five: - > 10", "five is 10", "five changed", "any 5: - > 10", "any 6: - > x", "any 6: - > y"], heard);
        Assert.Equal("x", attributes.Get(6));
        Assert.Equal("none", attributes.Get(7, "none"));
        Assert.True(attributes.Has(5));
        Assert.True(attributes.Has((EAttrObjects)5));
        Assert.False(attributes.Has(7));
    }

    [Fact]
    public void Insertion_sort_keeps_the_order_of_equals()
    {
        var words = new List<string> { "ccc", "a", "bb", "b", "aa" };
        SortUtils.InsertionSort(words, (left, right) => left.Length - right.Length);
        // Words of equal length keep their first order: "bb" stood before "aa" and still does.
        Assert.Equal(["a", "b", "bb", "aa", "ccc"], words);
    }
}
