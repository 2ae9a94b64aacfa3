namespace Game;

/// <summary>Whose shape shows through walls, and in which colour.</summary>
public enum EXRayMatType
{
    EXRayMatType_None = 0,
    EXRayMatType_MainPlayer = 1,
    EXRayMatType_MainPlayerWeapon = 2,
    EXRayMatType_Num = 3,
}
