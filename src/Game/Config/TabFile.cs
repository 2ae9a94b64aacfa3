/*
 * Splits the whole text once in the constructor and then serves cells of the row under the cursor.
 * A reader calls Next before each row, since the cursor starts at -1 and the getters index Body
 * with it directly. They take a cell's text from getValueString, which logs a missing cell, and
 * convert it with the invariant culture.
 */
using System.Globalization;

namespace Game;

/// <summary>
/// A design table as text: lines end in CR LF, fields are separated by TAB, and the first line names the columns.
/// A cursor walks the rows. A bad cell is logged and reads as 0 or no text.
/// </summary>
public class TabFile
{
    public string FileName;
    public string[] Title = [];
    public List<string[]> Body = [];
    public int Count;

    public TabFile(string name, string content)
    {
        FileName = name;
        // Empty lines are dropped before counting, so a row's index can be lower than its place in
        // the text suggests.
        var lines = content.Split("\r\n", StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length > 0)
            Title = lines[0].Split('\t');
        foreach (var line in lines.Skip(1))
            Body.Add(line.Split('\t'));
        Body.TrimExcess();
        Count = Body.Count;
    }

    /// <summary>The current row; -1 before the first.</summary>
    public int CurrentLine { get; set; } = -1;

    public void Begin() => CurrentLine = -1;

    /// <summary>
    /// Moves first and then tests: with Count 2 it gives true for rows 0 and 1, then false with the
    /// cursor at 2.
    /// </summary>
    public bool Next() => ++CurrentLine < Count;

    /// <summary>
    /// A row may be shorter than the title line, so the column must lie within the current row as
    /// well.
    /// </summary>
    public bool HasKey<T>(string colName)
    {
        var column = Array.IndexOf(Title, colName);
        return column >= 0 && column < Body[CurrentLine].Length;
    }

    public T? Get<T>(string colName)
    {
        var column = Array.IndexOf(Title, colName);
        if (column >= 0)
            return Get<T>(column);
        Log.Write(LogLevel.ERROR, "TabFile: read data error, file:{0}, colName:{1}", [FileName, colName]);
        return default;
    }

    public T? Get<T>(int column)
    {
        var text = getValueString(column);
        if (typeof(T) == typeof(string))
            return (T?)(object?)text;
        // ChangeType throws InvalidCastException when a null text meets a value type, so a missing
        // cell also ends in the catch.
        try
        {
            // Without a style "0,8" would be 8.
            return typeof(T) == typeof(float) && text != null
                ? (T)(object)float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture)
                : (T)Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture)!;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException)
        {
            Log.Write(LogLevel.ERROR, "TabFile: {0} Wrong Format: {1}:{2}", [FileName, column, CurrentLine]);
            return default;
        }
    }

    public string? GetString(string colName) => getValueString(Array.IndexOf(Title, colName));

    public int GetInt32(string colName) => GetInt32(Array.IndexOf(Title, colName));
    public int GetInt32(int column) => Parse(column, int.Parse);

    public uint GetUInt32(string colName) => GetUInt32(Array.IndexOf(Title, colName));
    public uint GetUInt32(int column) => Parse(column, uint.Parse);

    public double GetDouble(string colName) => GetDouble(Array.IndexOf(Title, colName));
    /// <summary>
    /// The Float style allows no thousands separators, so "1,5" is logged and read as 0 instead of
    /// 15.
    /// </summary>
    public double GetDouble(int column) => Parse(column, static (text, culture) => double.Parse(text, NumberStyles.Float, culture));

    public float GetFloat(string colName) => (float)GetDouble(colName);
    public float GetFloat(int column) => (float)GetDouble(column);

    internal string? getValueString(int column)
    {
        var row = Body[CurrentLine];
        // An unknown column name arrives here as -1 from IndexOf and is logged like a column past
        // the row's end.
        if (column >= 0 && column < row.Length)
            return row[column];
        Log.Write(LogLevel.ERROR, "{0}", ["TabFile:" + FileName + " Wrong ColIndex: " + column + " At Line: " + CurrentLine]);
        return null;
    }

    private T Parse<T>(int column, Func<string, IFormatProvider, T> parse) where T : struct
    {
        var text = getValueString(column);
        if (text is null)
            return default;
        try
        {
            return parse(text, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            Log.Write(LogLevel.ERROR, "{0}", ["TabFile: " + FileName + "Wrong Format: " + column + " : " + CurrentLine]);
            return default;
        }
    }
}
