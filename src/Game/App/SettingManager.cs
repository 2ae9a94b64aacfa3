namespace Game;

/// <summary>Applies the effects quality: real-time light and bloom.</summary>
public class SettingManager : QVSingleton<SettingManager>
{
}
