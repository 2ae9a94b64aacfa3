/*
 * Answers calls for advertisements with a log line or a plain no; AndroidAdsSDKManager overrides
 * them to reach the platform layer.
 */
namespace Game;

/// <summary>Rewarded advertisements, on a platform that has none: no advertisement is ever ready.</summary>
public class AdsSDKManager
{
    /// <summary>
    /// This gives the base object; the platform's own comes from GetAdsSDKManager of the facade.
    /// </summary>
    public static AdsSDKManager instance => QVSingleton<AdsSDKManager>.instance;

    public virtual void init()
    {
    }

    public virtual void InitTapDaqAds(string appId, string appKey, string adsId) => EngineLog.Info("InitTapDaqAds ");

    public virtual void StartLoadTapDaqAds(string adsId, int type) => EngineLog.Info("base StartLoadTapDaqAds");

    public virtual void StartPlayTapDaqAds(string adsId) => EngineLog.Info("base StartPlayVungleAds");

    public virtual bool IsAdsCached(string adsId)
    {
        EngineLog.Info("base StartPlayVungleAds");
        return false;
    }
}
