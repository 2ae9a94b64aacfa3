namespace Game;

/// <summary>How the loading screen looks; every value but the first two names a row of its table.</summary>
public enum EProcessLoadType
{
    Normal_NoTalk_Scene_Process = 1,
    Normal_Scene_Process = 2,
    Box_Scene_Process = 4,
    Turn_Process = 10,
}
