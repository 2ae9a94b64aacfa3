namespace Sample.Servers;

/// <summary>What can go wrong at a message.</summary>
public enum FaultKind
{
    /// <summary>The line is closed instead of an answer.</summary>
    Drop,

    /// <summary>The line stays open and says nothing more.</summary>
    Stall,

    /// <summary>Every answer comes twice.</summary>
    Twice,

    /// <summary>The line closes in the middle of the answer.</summary>
    Cut,

    /// <summary>The message is answered some seconds later.</summary>
    Late,

    /// <summary>The server closes every line and takes no new one for some seconds.</summary>
    Away,
}
