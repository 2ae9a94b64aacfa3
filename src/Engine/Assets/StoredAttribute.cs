namespace Engine;

/// <summary>
/// Marks what templates fill and copies take along: on a component's field or property, public or private.
/// On a class or struct it makes a record that is stored by value inside its owner, with all its public fields.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class StoredAttribute : Attribute;
