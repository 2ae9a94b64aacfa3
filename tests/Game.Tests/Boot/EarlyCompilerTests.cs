/*
 * Runs the early compilation to its end with Join and expects the engine log to stay empty, since
 * whatever is logged meanwhile lands in errors.
 */
namespace Game.Tests;

public sealed class EarlyCompilerTests : IDisposable
{
    private readonly List<string> errors = [];

    public EarlyCompilerTests() => EngineLog.Received += Note;

    public void Dispose() => EngineLog.Received -= Note;

    private void Note(string message, string stack, LogKind kind) => errors.Add(message + stack);

    [Fact]
    public void No_method_of_the_client_keeps_the_others_from_being_compiled_ahead()
    {
        EarlyCompiler.Start().Join();
        Assert.Empty(errors);
    }
}
