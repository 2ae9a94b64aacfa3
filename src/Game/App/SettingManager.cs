namespace Game;

/// <summary>Applies the effects quality: real-time light and bloom.</summary>
public class SettingManager : QVSingleton<SettingManager>
{
    public bool mIsRealLight { get; private set; }

    public bool mIsBoom { get; private set; }

    /// <summary>1 is plain, 2 adds light, 3 adds bloom; another level keeps the choice and applies it again.</summary>
    public void SetQualityLevel(int level)
    {
        if (level is >= 1 and <= 3)
        {
            mIsRealLight = level >= 2;
            mIsBoom = level == 3;
        }
        QVCamera.instance.SetBlurBloom(mIsBoom);
        RefreshRealLigth();
    }

    /// <summary>A newly loaded level has its own light, which must follow the choice.</summary>
    public void RefreshRealLigth() => GameInstance.scene.SetRealLight(mIsRealLight);
}
