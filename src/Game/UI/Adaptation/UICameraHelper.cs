namespace Game;

/// <summary>Tells scripts where the pointer is.</summary>
public static class UICameraHelper
{
    /// <summary>Where it last touched a widget, in the world.</summary>
    public static Vector3 GetLastWorldPosition() => WidgetEvents.LastWorldPosition;
}
