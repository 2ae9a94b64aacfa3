namespace Engine;

/// <summary>One named value of a stored class; ClassIndex names the class of the objects inside it, or is -1.</summary>
internal readonly record struct StoredMember(string Name, int ClassIndex);
