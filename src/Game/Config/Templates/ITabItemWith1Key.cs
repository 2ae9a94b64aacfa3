namespace Game;

/// <summary>A row that is found by one key.</summary>
public interface ITabItemWith1Key<out TKey1> : ITabItem
{
    TKey1 GetKey1();
}
