namespace Game;

/// <summary>A package that is fetched while playing, as the resource list names it.</summary>
public class ResourceLevelInfo
{
    public int level { get; private set; }

    public string name { get; private set; } = "";

    /// <summary>KB.</summary>
    public int size { get; private set; }

    /// <summary>The kind whose main package it is, or "shared".</summary>
    public string typeName { get; private set; } = "";

    public bool main { get; private set; }

    public void SetInfo(int level, string name, int size, string typeName, bool main) =>
        (this.level, this.name, this.size, this.typeName, this.main) = (level, name, size, typeName, main);
}
