namespace Sample.Servers;

/// <summary>How far a keeper is in the story of his first evening.</summary>
public enum StoryStep : byte
{
    HasArrived,

    /// <summary>A stray has joined him.</summary>
    IsFollowed,

    /// <summary>His first match is over, whoever won it.</summary>
    HasFought,

    IsOver,
}
