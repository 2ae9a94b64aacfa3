namespace Game;

/// <summary>Fixed values of the battle stage, and which fight screen this client has.</summary>
public static class BattleDefine
{
    /// <summary>Places on each side.</summary>
    public const int BATTLE_POS_COUNT = 4;

    /// <summary>The place that means the middle of the scene.</summary>
    public const int BATTLE_MAGIC_POS = 0;

    /// <summary>The log system of everything that concerns battles.</summary>
    public const string LogName = "Battle";

    /// <summary>The scripts' panel in which a fighter is chosen.</summary>
    public const uint ChooseFighterPanel = 196;

    /// <summary>The scripts' panel of the battle's settings.</summary>
    public const uint SettingsPanel = 214;

    /// <summary>The scripts' panels of items to use, and of the shop.</summary>
    public const uint ItemPanel = 130;
    public const uint ShopPanel = 132;

    private const int LastOldFightUIVersion = 2332;

    public static bool IsNewFightUI =>
        ConfigFile.instance.IsFeatureSettingsEnable("NewFightUI") && PlatformHelp.SdkManager.GetClientVer() > LastOldFightUIVersion;

    /// <summary>The panel of the battle's screen.</summary>
    public static uint FightPanel => IsNewFightUI ? EUIPanel.eNewFightUI : EUIPanel.eFightUI;
}
