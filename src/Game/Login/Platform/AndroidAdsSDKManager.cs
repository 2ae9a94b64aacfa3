/*
 * Looks up the platform's SDK class when the object is made and calls its methods by name. If the
 * lookup finds nothing, calls are dropped and no advertisement counts as cached.
 */
namespace Game;

/// <summary>Hands advertisements over to the platform layer. Results come back through the signals of "AdsRewardSignal".</summary>
public class AndroidAdsSDKManager : AdsSDKManager
{
    private IAndroidObject? m_sdkManager;

    public AndroidAdsSDKManager() => init();

    public static new AndroidAdsSDKManager instance => QVSingleton<AndroidAdsSDKManager>.instance;

    /// <summary>
    /// The constructor runs this, so the platform's facade must exist before the instance is first
    /// used.
    /// </summary>
    public sealed override void init() => m_sdkManager = PlatformHelp.SdkManager.Owner.GetComponent<IAndroidBridge>()?.FindClass(AndroidSdkManager.SdkClass);

    public override void InitTapDaqAds(string appId, string appKey, string adsId) => m_sdkManager?.Call("initAD", appId, appKey, adsId);

    /// <summary>
    /// The type isn't handed on.
    /// </summary>
    public override void StartLoadTapDaqAds(string adsId, int type) => m_sdkManager?.Call("startLoadAD", adsId);

    public override void StartPlayTapDaqAds(string adsId) => m_sdkManager?.Call("startPlayAD", adsId);

    public override bool IsAdsCached(string adsId) => m_sdkManager?.Call<bool>("isCachedAD", adsId) ?? false;
}
