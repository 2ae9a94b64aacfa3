namespace Game;

/// <summary>A material from an asset package.</summary>
public class ResourceMaterial : QVResourceBase;
