using System.Globalization;

namespace Game;

/// <summary>Positions as the design tables write them.</summary>
public static class XUtil
{
    public const char CONFIG_VECTOR3_SEPARATOR = ';';

    /// <summary>Up to three numbers separated by semicolons; what is missing or unreadable is 0.</summary>
    public static Vector3 String2Vector3(string? strPoint)
    {
        var point = new Vector3();
        if (string.IsNullOrEmpty(strPoint))
            return point;
        try
        {
            var parts = strPoint.Split(CONFIG_VECTOR3_SEPARATOR);
            point.x = float.Parse(parts[0], CultureInfo.InvariantCulture);
            if (parts.Length > 1)
                point.y = float.Parse(parts[1], CultureInfo.InvariantCulture);
            if (parts.Length > 2)
                point.z = float.Parse(parts[2], CultureInfo.InvariantCulture);
        }
        catch (FormatException exception)
        {
            Log.Write(LogLevel.WARN, "String2Vector3 for {0}: {1}", [strPoint, exception.Message]);
        }
        return point;
    }
}
