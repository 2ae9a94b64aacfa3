namespace Game;

/// <summary>Hears of a <see cref="QVObjectModel"/> when one of its parts has loaded and is in its place.</summary>
public interface IModelListener
{
    /// <summary>The body is there, and the board above it.</summary>
    void OnModelLoaded()
    {
    }

    void OnMountModelLoaded()
    {
    }

    void OnWeaponLoaded()
    {
    }

    void OnHeadLoaded()
    {
    }
}
