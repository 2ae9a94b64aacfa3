namespace Engine;

/// <summary>Keeps a public field or property of a data class out of its stored form.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotStoredAttribute : Attribute;
