namespace Sample.Servers;

/// <summary>What a record of a deed is about, with the numbers of the wire.</summary>
public enum RecordKind : ushort
{
    Text = 0,
    Hit = 1,
    Use = 2,
    Gather = 4,
    TakeOver = 9,
    Fall = 11,
    SendOut = 16,
    Talent = 17,
    LastStray = 18,
    Status = 20,
    Dispersal = 21,
    Catch = 30,
}
