namespace Sample.Builder;

/// <summary>Assets that code makes instead of a file, such as modelled creatures. Makers are found by themselves.</summary>
public interface IAssetMaker
{
    /// <summary>Names as templates and the resource list write them ("Art/Creatures/ember"), each with what makes it. They are made side by side.</summary>
    IEnumerable<(string Name, Action<Import> Make)> List();
}
