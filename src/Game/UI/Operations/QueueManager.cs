/*
 * Keeps the queues made by CreateQVQueue or handed to AddToQueuePool, without duplicates, and
 * clears them together with the default queue.
 */
namespace Game;

/// <summary>Knows every named queue, so that all can be emptied at once.</summary>
public class QueueManager
{
    public static QueueManager Instance => QVSingleton<QueueManager>.instance;

    public List<QVQueue> queueList { get; } = [];

    public QVQueue CreateQVQueue(string? queueName)
    {
        var queue = string.IsNullOrEmpty(queueName) ? new QVQueue() : new QVQueue(queueName);
        AddToQueuePool(queue);
        return queue;
    }

    public void AddToQueuePool(QVQueue? que)
    {
        if (que != null && !queueList.Contains(que))
            queueList.Add(que);
    }

    public void ClearAllQueueData()
    {
        // Clear drops the steps without running the queue's completion action, which stays set, as
        // does the execution mode.
        QVQueue.DefaultQueue.Clear();
        foreach (var queue in queueList)
            queue.Clear();
    }
}
