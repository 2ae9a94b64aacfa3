namespace Game;

/// <summary>What became of a level package in this run.</summary>
public sealed class VersionResourceStateInfo
{
    /// <summary>It is installed.</summary>
    public bool m_state { get; set; }

    /// <summary>When that happened, in seconds of this run; -1 until then.</summary>
    public float m_saveTime { get; set; } = -1;
}
