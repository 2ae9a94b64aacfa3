using Sample.Art;

namespace Sample.Builder;

/// <summary>Camera flights and the movements of the battle's stage.</summary>
public sealed class StagingMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List() =>
        Staging.All.Concat(SkillCameras.All).Select(clip => ($"Art/Staging/{clip.Key}", (Action<Import>)(result => result.Add(clip.Value()))));
}
