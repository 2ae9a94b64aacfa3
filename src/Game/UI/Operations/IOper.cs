namespace Game;

/// <summary>A step of an operation queue.</summary>
public interface IOper
{
    void Execute();

    void Complete();

    void Commit(QVQueue? queue);
}
