/*
 * Offers each spark and stamp three times, as a picture and as two materials, and then the
 * effects, which are written as text. List yields only names and functions, so the painting waits
 * until one is called.
 */
using Sample.Art;

namespace Sample.Builder;

/// <summary>Effects with the small pictures and materials that they are made of.</summary>
public sealed class EffectMaker : IAssetMaker
{
    public IEnumerable<(string Name, Action<Import> Make)> List()
    {
        foreach (var (spark, paint) in Sparks.All.Concat(Stamps.All))
        {
            yield return ($"Art/Effects/Sparks/{spark}", result => result.Add(Sparks.Paint(paint)));
            yield return ($"Art/Effects/add_{spark}", result => result.Add(Material("Particle/Add", spark)));
            yield return ($"Art/Effects/mix_{spark}", result => result.Add(Material("Particle", spark)));
        }
        foreach (var (name, text) in EffectDesigns.All)
            yield return ($"Art/Effects/{name}", result => result.AddTemplate($"effect {name}", text));
    }

    /// <summary>
    /// The texture refers to the painted spark by its name, so this path has to stay the same as
    /// the one in List. Only shadow and circle get ON_GROUND.
    /// </summary>
    private static Material Material(string shader, string spark) =>
        new(shader) { MainTexture = new Texture(1, 1) { Name = $"Art/Effects/Sparks/{spark}" }, Keywords = spark is "shadow" or "circle" ? ["ON_GROUND"] : [] };
}
