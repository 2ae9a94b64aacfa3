namespace Sample.Servers;

/// <summary>One thing that a deed does to somebody.</summary>
public readonly record struct Record(RecordKind Kind, uint Target, uint Status, int Data, ushort Sort = 0, uint Causer = 0, string Text = "");
