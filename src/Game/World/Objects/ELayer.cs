/*
 * Gives layer numbers names as compile-time constants. They are indexes, not masks: a mask for
 * Layer_Ground, 11, needs the shifted bit, 1 << 11, which is 2048.
 */
namespace Game;

/// <summary>The layers on which things are drawn and hit.</summary>
public static class ELayer
{
    public const int Layer_Default = 0;
    public const int Layer_IgnoreRaycast = 2;
    public const int Layer_UI_2D = 8;
    public const int Layer_GameObject = 9;
    public const int Layer_Decal = 10;
    public const int Layer_Ground = 11;
    public const int Layer_ModelRTT = 12;
    public const int Layer_BattleObject = 13;
    public const int Layer_TerrainObject = 14;
    public const int Layer_PreGameObject = 15;
    public const int Layer_PreEffect = 16;
    public const int Layer_UI_3D = 18;
}
