using System.Collections;

namespace Game;

/// <summary>Makes tasks that call back after some game time. The caller starts them.</summary>
public sealed class DelayToInvoke : Component
{
    public static IEnumerator DelayToInvokeDo(Action action, float delaySeconds)
    {
        yield return Wait.Seconds(delaySeconds);
        action();
    }

    public static IEnumerator DelayToInvokeDo1(Action<NetPacket> action, NetPacket arg, float delaySeconds)
    {
        yield return Wait.Seconds(delaySeconds);
        action(arg);
    }
}
