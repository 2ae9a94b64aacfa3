namespace Scripting;

/// <summary>Keeps a type, or one member of a type, out of the scripts' reach.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Method | AttributeTargets.Property
    | AttributeTargets.Field | AttributeTargets.Constructor)]
public sealed class ClosedToScriptsAttribute : Attribute;
