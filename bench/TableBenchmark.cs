/*
 * Compares reading filled design tables through StoredObjects with plain MessagePack reading of
 * the same rows. The widest tables are filled and stored, then copied into twins and serialized
 * one by one. Several rounds time plain reading, table reading and the building of keys, and keep
 * the best of each. Lookups by key are timed last, on the tables read in the final round.
 */
using System.Collections;
using System.Diagnostics;
using MessagePack;

namespace Bench;

/// <summary>Loads the ten widest design tables with 5,000 rows each, beside plain MessagePack reading of the same rows.</summary>
public sealed class TableBenchmark : IBenchmark
{
    private const int Rows = 5000;
    private const int Tables = 10;

    public string Name => "tables";

    public void Run()
    {
        var source = new DBConfigManager();
        source.Init();
        var managers = source.values.OrderByDescending(manager => RowType(manager).GetFields().Length).Take(Tables).ToList();
        // The rows go into the lists that the managers hold, so this has to happen before the
        // source is written.
        foreach (var manager in managers)
            Fill((IList)manager.GetList()!, RowType(manager));
        var stored = StoredObjects.Write(source);

        var twins = new PlainTwins();
        var plain = managers.Select(manager =>
        {
            var rows = twins.Copy((IList)manager.GetList()!, RowType(manager));
            // The twin is known only at run time, so the type of the list goes along with the
            // bytes for reading them back.
            return (Type: rows.GetType(), Bytes: MessagePackSerializer.Serialize(rows.GetType(), rows));
        }).ToList();

        Console.WriteLine($"{string.Join(", ", managers.Select(manager => RowType(manager).Name))}");
        Console.WriteLine($"stored {stored.Length / 1024} KB, plain {plain.Sum(table => table.Bytes.Length) / 1024} KB");

        DBConfigManager? loaded = null;
        // The smallest time counts, as the first rounds include compiling and others may be
        // disturbed.
        var plainTime = double.MaxValue;
        var readTime = double.MaxValue;
        var analyzeTime = double.MaxValue;
        for (var round = 0; round < 15; round++)
        {
            plainTime = Math.Min(plainTime, Measure(() =>
            {
                foreach (var (type, bytes) in plain)
                    MessagePackSerializer.Deserialize(type, bytes);
            }));
            readTime = Math.Min(readTime, Measure(() => loaded = StoredObjects.Read<DBConfigManager>(stored)));
            // Init and Analyze work on what was read just before in the same round, so they begin
            // with freshly read tables each time.
            analyzeTime = Math.Min(analyzeTime, Measure(() =>
            {
                loaded!.Init();
                loaded.Analyze(null);
            }));
        }
        Console.WriteLine($"plain MessagePack {plainTime:F1} ms; tables {readTime:F1} ms + keys {analyzeTime:F1} ms; {(readTime + analyzeTime) / plainTime:F2} times");

        var skills = loaded!.cfgMagicBaseMgr;
        var (found, allocated) = (0, 0L);
        // A million lookups in so many milliseconds is the same number of nanoseconds for one, so
        // the result is printed without converting.
        var lookups = Measure(() =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            // Keys run from 0 to 9,999 and rows are numbered from 1 to 5,000, so about half the
            // lookups ask for keys beyond the rows and misses are timed too.
            for (var i = 0u; i < 1_000_000; i++)
                found += skills.GetConfig(i % (Rows * 2)) is null ? 0 : 1;
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Console.WriteLine($"lookup {lookups:F0} ns, {allocated} bytes for a million, {found} found");
    }

    private static Type RowType(IConfigManager manager) => manager.GetList()!.GetType().GetGenericArguments()[0];

    private static void Fill(IList list, Type rowType)
    {
        var fields = rowType.GetFields().Where(field => !field.IsStatic).ToList();
        for (var i = 1; i <= Rows; i++)
        {
            var row = Activator.CreateInstance(rowType)!;
            foreach (var field in fields)
            {
                // The first field, if it is a number, gets the row's own number and can serve as a
                // key; its type has to hold 5,000. Other numbers stay between 0 and 126 and fit
                // even a signed byte: row 5 gets 185 % 127, which is 58. Fields of other types
                // keep their defaults.
                if (field.FieldType == typeof(string))
                    field.SetValue(row, $"{field.Name} {i}");
                else if (field.FieldType.IsPrimitive)
                    field.SetValue(row, Convert.ChangeType(fields.IndexOf(field) == 0 ? i : i * 37 % 127, field.FieldType));
            }
            list.Add(row);
        }
    }

    private static double Measure(Action action)
    {
        // Collecting first keeps garbage from earlier work out of the time measured.
        GC.Collect();
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
