namespace Sample.Servers;

/// <summary>What can go wrong with a web answer. The number that comes with it is in brackets.</summary>
public enum WebFaultKind
{
    /// <summary>The line closes after so many bytes of the transfer (bytes).</summary>
    Cut,

    /// <summary>The body comes slowly (bytes a second).</summary>
    Slow,

    /// <summary>Who asks for a part gets all of it, as from a server that knows no parts.</summary>
    Whole,

    /// <summary>The page is not found.</summary>
    Missing,

    /// <summary>The request is refused (the status).</summary>
    Refused,

    /// <summary>The server has too much to do and asks to come back later.</summary>
    Busy,

    /// <summary>One byte of the file is wrong (its place in the file).</summary>
    Wrong,

    /// <summary>The answer is text that makes no sense.</summary>
    Nonsense,
}
