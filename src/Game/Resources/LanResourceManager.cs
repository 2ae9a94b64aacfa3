namespace Game;

/// <summary>The registry of resources that differ by language.</summary>
public static class LanResourceManager
{
    public static string mLanguage = "zh_cn";
}
