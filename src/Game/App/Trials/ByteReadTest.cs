/*
 * Samples one clip at a fixed moment on start, and offers two coroutines that do nothing until
 * someone runs them.
 */
using System.Collections;

namespace Game;

/// <summary>Test behaviour: poses an animation at one moment; its tasks serve whoever starts them.</summary>
public class ByteReadTest : Component
{
    private const string Clip = "Wound";
    private const float Pause = 0.5f;

    public IEnumerator PlayWounds()
    {
        yield return Wait.Seconds(Pause);
        // With the wait before the loop, four passes of 0.5 seconds take about 2.5 seconds.
        for (var i = 0; i < 4; i++)
        {
            var animation = GetComponent<Animation>();
            animation?.Stop();
            animation?.Play(Clip);
            yield return Wait.Seconds(Pause);
        }
    }

    public IEnumerator StartB(string argument)
    {
        EngineLog.Info($"开始StartB:{Clock.Now} {argument}");
        yield return null;
        EngineLog.Info($"结束StartB:{Clock.Now} {argument}");
    }

    /// <summary>
    /// Pause serves here as the sample time; without the component or the clip nothing happens.
    /// </summary>
    protected override void OnStart() => GetComponent<Animation>()?[Clip]?.Clip.Sample(Owner, Pause);
}
