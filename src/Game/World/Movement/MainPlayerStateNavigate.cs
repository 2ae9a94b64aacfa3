namespace Game;

/// <summary>The hero on his way to a target, which may lie in another scene.</summary>
public static class MainPlayerStateNavigate
{
    /// <summary>Where the way leads.</summary>
    public class NavigateInfo(uint sceneId, Vector3 position)
    {
        public uint expectSceneId { get; } = sceneId;

        public Vector3 expectPos { get; } = position;

        /// <summary>The place counts, whatever object is named.</summary>
        public bool IsPos { get; } = true;
    }
}
