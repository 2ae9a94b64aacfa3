namespace Engine;

/// <summary>What an animation does at its end.</summary>
public enum PlayMode
{
    /// <summary>As the clip says.</summary>
    Default,
    Once,
    Loop,
    PingPong,

    /// <summary>Stays in its last pose.</summary>
    Hold,
}
