/*
 * Maps shader level and graphics memory to a quality level from 0 to 4, logs it with a dump of the
 * machine's facts and then applies it through SettingManager. The dump reads Device by reflection,
 * so a public static property added there appears in the log by itself.
 */
using System.Reflection;
using System.Text;

namespace Game;

/// <summary>Chooses a quality level by what the machine can do.</summary>
public static class MachineInfo
{
    public static void AutoChooseQualityLevel()
    {
        var level = QualityLevel(Device.ShaderLevel, Device.GraphicsMemoryMegabytes);
        EngineLog.Info($"AutoChooseQualityLevel, level:{level}, SystemInfo:\r\n{DumpSystemInfo()}");
        SettingManager.instance.SetQualityLevel(level);
    }

    /// <summary>A line for each fact about the machine, its unique id left out.</summary>
    public static string DumpSystemInfo()
    {
        var text = new StringBuilder();
        foreach (var fact in typeof(Device).GetProperties(BindingFlags.Public | BindingFlags.Static))
        {
            if (fact.Name != nameof(Device.UniqueId))
                text.Append($"{fact.Name}: {Read(fact)}\n");
        }
        return text.ToString();
    }

    /// <summary>
    /// Arms are tried from the top, so the third covers 21 to 29, whatever the memory. Shader level
    /// 20 gives 1 with 511 MB and 2 with 512; level 30 gives 3 with 100 MB and 2 with 99.
    /// </summary>
    internal static int QualityLevel(int shaderLevel, int graphicsMegabytes) => shaderLevel switch
    {
        <= 10 => 0,
        <= 20 => graphicsMegabytes < 512 ? 1 : 2,
        < 30 => 4,
        _ => graphicsMegabytes >= 100 ? 3 : 2,
    };

    private static object? Read(PropertyInfo fact)
    {
        try
        {
            return fact.GetValue(null);
        }
        catch (TargetInvocationException failure)
        {
            // Reflection wraps a getter's exception; its message stands in for the value, so one
            // unreadable fact doesn't end the dump.
            return failure.InnerException?.Message;
        }
    }
}
