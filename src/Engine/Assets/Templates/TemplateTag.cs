namespace Engine;

/// <summary>What a stored template value is. The tags let a reader skip values of members that no longer exist.</summary>
internal enum TemplateTag : byte
{
    Nothing,
    False,
    True,
    Integer,
    Single,
    Double,
    Text,
    Numbers,
    Object,
    Component,
    Asset,
    List,
    Record,
}

[Flags]
internal enum TemplateObjectFlags : byte
{
    None = 0,
    Inactive = 1,
    Persistent = 2,
    Position = 4,
    Rotation = 8,
    Scale = 16,
    Tag = 32,
    Layer = 64,
}
