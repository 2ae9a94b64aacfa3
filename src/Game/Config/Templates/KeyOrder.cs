namespace Game;

/// <summary>The order of table keys: numbers by value, texts by their characters whatever the device's language.</summary>
internal static class KeyOrder<TKey>
{
    public static readonly IComparer<TKey> Comparer =
        typeof(TKey) == typeof(string) ? (IComparer<TKey>)StringComparer.Ordinal : Comparer<TKey>.Default;
}
