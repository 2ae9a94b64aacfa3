using System.Globalization;

namespace Game;

/// <summary>Positions as the design tables write them, distances on the ground, copies of scene objects.</summary>
public static class XUtil
{
    public const char CONFIG_VECTOR3_SEPARATOR = ';';
    public const float DEFAULT_TRIGGER_DISTANCE = 3;

    private const int SecondsOfDay = 86400;

    /// <summary>Up to three numbers separated by semicolons; what is missing or unreadable is 0.</summary>
    public static Vector3 String2Vector3(string? strPoint)
    {
        var point = new Vector3();
        if (string.IsNullOrEmpty(strPoint))
            return point;
        try
        {
            var parts = strPoint.Split(CONFIG_VECTOR3_SEPARATOR);
            point.x = float.Parse(parts[0], NumberStyles.Float, CultureInfo.InvariantCulture);
            if (parts.Length > 1)
                point.y = float.Parse(parts[1], NumberStyles.Float, CultureInfo.InvariantCulture);
            if (parts.Length > 2)
                point.z = float.Parse(parts[2], NumberStyles.Float, CultureInfo.InvariantCulture);
        }
        catch (FormatException exception)
        {
            Log.Write(LogLevel.WARN, "String2Vector3 for {0}: {1}", [strPoint, exception.Message]);
        }
        return point;
    }

    /// <summary>The distance on the ground, whatever the heights.</summary>
    public static float CalcDistanceXZ(Vector3 pos1, Vector3 pos2) =>
        new Vector2(pos1.x - pos2.x, pos1.z - pos2.z).Magnitude;

    public static bool IsTrigger(Vector3 pos1, Vector3 pos2) => IsTrigger(pos1, pos2, DEFAULT_TRIGGER_DISTANCE);

    public static bool IsTrigger(Vector3 pos1, Vector3 pos2, float dist) => CalcDistanceXZ(pos1, pos2) <= dist;

    /// <summary>
    /// A copy under its old name at that place below the parent; the rotation is in degrees. It is as large in the world as
    /// the source says, whatever the parent's scale.
    /// </summary>
    public static SceneObject? Instantiate(SceneObject? source, SceneObject? parent, Vector3 localPosition, Vector3 localRotation)
    {
        if (source.Alive() is null)
            return null;
        var copy = source!.Clone(parent);
        copy.Name = source.Name;
        copy.LocalPosition = localPosition;
        copy.LocalEulerAngles = localRotation;
        if (parent.Alive() is { WorldScale: { x: not 0, y: not 0, z: not 0 } around })
            copy.LocalScale = new Vector3(source.LocalScale.x / around.x, source.LocalScale.y / around.y, source.LocalScale.z / around.z);
        return copy;
    }

    public static SceneObject? Instantiate(SceneObject? source, SceneObject? parent) =>
        Instantiate(source, parent, Vector3.Zero, Vector3.Zero);

    /// <summary>A copy beside the source, in the same pose and size.</summary>
    public static SceneObject? Instantiate(SceneObject? source)
    {
        if (source.Alive() is null)
            return null;
        var copy = Instantiate(source, source!.Parent, source.LocalPosition, source.LocalEulerAngles)!;
        copy.LocalScale = source.LocalScale;
        return copy;
    }

    /// <summary>Copies the component's object and gives the copy's component.</summary>
    public static T? Instantiate<T>(T? source) where T : Component => Instantiate(source.Alive()?.Owner)?.GetComponent<T>();

    public static void SetLayer(SceneObject go, int layer) => go.SetLayerDeep(layer);

    /// <summary>
    /// A duration in seconds, with the caller's words for days, hours, minutes and seconds behind the numbers. Leading
    /// zero parts are left out; <paramref name="n"/> above 0 limits how many parts are written.
    /// </summary>
    public static string GetTimeStrByInt(int val, int n, string tian, string shi, string feng, string miao)
    {
        (int Value, string Unit)[] parts =
        [
            (val / SecondsOfDay, tian), (val / 3600 % 24, shi), (val / 60 % 60, feng), (val % 60, miao),
        ];
        var first = Array.FindIndex(parts, part => part.Value > 0);
        var written = parts[(first < 0 ? ^1 : first)..].Take(n > 0 ? n : parts.Length);
        return string.Concat(written.Select(part => part.Value + part.Unit));
    }

    /// <summary>At least the begin, and below the end.</summary>
    public static bool IsInRange<T>(T value, T vBegin, T vEnd) where T : IComparable<T> =>
        value.CompareTo(vBegin) >= 0 && value.CompareTo(vEnd) < 0;

    public static bool NotInRange<T>(T value, T vBegin, T vEnd) where T : IComparable<T> =>
        !IsInRange(value, vBegin, vEnd);
}
