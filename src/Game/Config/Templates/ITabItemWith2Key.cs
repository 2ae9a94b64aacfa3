namespace Game;

/// <summary>A row that is found by two keys.</summary>
public interface ITabItemWith2Key<out TKey1, out TKey2> : ITabItemWith1Key<TKey1>
{
    TKey2 GetKey2();
}
