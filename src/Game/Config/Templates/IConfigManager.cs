namespace Game;

/// <summary>What every table manager does, whatever its rows and keys are.</summary>
public interface IConfigManager
{
    /// <summary>Fills the manager from table text.</summary>
    bool Init(string? name, string? text);

    bool Init(TextAsset? asset);

    /// <summary>Builds the keyed table from the stored row list.</summary>
    bool Analyze();

    /// <summary>Replaces the row list; an object that is no list of this table's rows leaves none.</summary>
    void SetList(object? rows);

    object? GetList();
}
