namespace Game;

/// <summary>Casts that scripts can't write.</summary>
public static class TypeCast
{
    public static ResourceAnimation? castTypeToResourceAnimation(QVResourceBase? res) => res as ResourceAnimation;
}
