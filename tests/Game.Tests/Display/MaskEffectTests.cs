/*
 * Checks how MaskEffect raises the _Rate of its material over time. The host steps a quarter of a
 * second at a time, so the rate reaches 1 in the fourth frame and stays there, and switching the
 * component off and on starts it again.
 */
namespace Game.Tests;

public sealed class MaskEffectTests : IDisposable
{
    public MaskEffectTests() => Host.StartHeadless(0.25);

    public void Dispose() => Host.Reset();

    [Fact]
    public void The_mask_darkens_within_a_second_and_starts_anew_each_time()
    {
        var mask = new SceneObject("Camera").AddComponent<MaskEffect>();
        mask.UseMaterial = new Material("Image/Mask");
        var (source, destination) = (new RenderTexture(4, 4), new RenderTexture(4, 4));

        Assert.Equal([0.25f, 0.5f, 0.75f, 1, 1], Rates(5));
        (mask.Enabled, mask.Enabled) = (false, true);
        Assert.Equal([0.25f], Rates(1));

        // The sequence is lazy: frames pass while Assert.Equal reads it, so each call must be
        // consumed before the mask is switched.
        IEnumerable<float> Rates(int frames) => Enumerable.Range(0, frames).Select(_ =>
        {
            Host.Step();
            mask.Process(source, destination);
            return mask.UseMaterial.GetFloat("_Rate");
        });
    }
}
