namespace Game;

/// <summary>Rewarded advertisements. A desktop has none: no advertisement is ever ready.</summary>
public class AdsSDKManager : QVSingleton<AdsSDKManager>
{
    public virtual void InitTapDaqAds(string appId, string appKey, string adsId)
    {
    }

    public virtual void StartLoadTapDaqAds(string adsId, string type)
    {
    }

    public virtual void StartPlayTapDaqAds(string adsId)
    {
    }

    public virtual bool IsAdsCached(string adsId) => false;
}
