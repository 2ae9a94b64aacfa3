namespace Game;

/// <summary>Downloads level packages on demand.</summary>
public static class VersionResourceDownLoad
{
    private static float m_runTime;

    /// <summary>The per-frame step: counts the run time that finished downloads are stamped with.</summary>
    public static void Tick() => m_runTime += Clock.Delta;
}
