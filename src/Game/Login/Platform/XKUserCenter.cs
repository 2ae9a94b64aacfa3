namespace Game;

/// <summary>The session of the account platform.</summary>
public class XKUserCenter
{
    /// <summary>Result of the identity check: 1 passed, 2 not.</summary>
    public int autherized { get; private set; }

    public string accountId { get; private set; } = "";

    public void RecordAutherized(int value) => autherized = value;
}
