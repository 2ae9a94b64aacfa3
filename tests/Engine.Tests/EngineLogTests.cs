/*
 * Puts a listener that throws ahead of one that records, and checks that both messages still reach
 * the second.
 */
namespace Engine.Tests;

public class EngineLogTests
{
    [Fact]
    public void A_listener_that_fails_keeps_nothing_from_the_others()
    {
        var heard = new List<string>();
        Action<string, string, LogKind> fails = static (_, _, _) => throw new IOException("No space left on device");
        Action<string, string, LogKind> hears = (message, _, _) => heard.Add(message);
        EngineLog.Received += fails;
        EngineLog.Received += hears;
        try
        {
            EngineLog.Info("first");
            EngineLog.Info("second");
        }
        finally
        {
            // Received is static, so listeners left on it would hear the messages of later tests
            // too.
            EngineLog.Received -= fails;
            EngineLog.Received -= hears;
        }
        Assert.Equal(["first", "second"], heard);
    }
}
