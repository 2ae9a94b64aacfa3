namespace Tools.Tables;

/// <summary>One id of the design tables and, where the table has a manager, its place in the table asset.</summary>
public sealed record RegistryEntry(int Id, string Name, string? Field, string? Manager, int Place);
