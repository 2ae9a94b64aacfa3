namespace Tools.Tables;

/// <summary>One line of a column list: a field of the row class and the columns of the table text that fill it.</summary>
public sealed record ColumnDefinition(string Field, string Header, string Type, int Length, string? Reference, string Meaning)
{
    /// <summary>The elements of this array follow those of the array before it index by index.</summary>
    public bool Joined { get; init; }

    /// <summary>Kept in the stored row, but no column read by the client fills it.</summary>
    public bool StoredOnly { get; init; }

    public bool IsArray => Length > 0;

    public string HeaderOf(int index) => IsArray ? $"{Header}_{Length}_{index}" : Header;
}
