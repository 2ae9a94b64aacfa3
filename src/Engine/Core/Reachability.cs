namespace Engine;

/// <summary>By which kind of network the machine reaches others.</summary>
public enum Reachability
{
    None = 0,
    Mobile = 1,
    Local = 2,
}
