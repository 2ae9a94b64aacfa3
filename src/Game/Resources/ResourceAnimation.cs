namespace Game;

/// <summary>An animation clip from an asset package.</summary>
public class ResourceAnimation : QVResourceBase;
