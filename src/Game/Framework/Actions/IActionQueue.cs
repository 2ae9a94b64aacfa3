namespace Game;

/// <summary>Takes calls with their arguments, to be made later by the queue's owner, oldest first.</summary>
public partial interface IActionQueue
{
    int CurActionNum { get; }

    /// <summary>Queues a callable of any shape with its arguments in order.</summary>
    void QueueActionWithDelegation(Delegate action, object?[] args);
}
