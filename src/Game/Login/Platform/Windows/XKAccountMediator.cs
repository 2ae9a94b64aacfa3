namespace Game;

/// <summary>What the windows of the account platform all work with.</summary>
public abstract class XKAccountMediator<T> : UITemplateMediator<T> where T : UIBaseView
{
    protected static TarvokPlatformModel Model => GameInstance.model.tarvokPlatform;

    protected static CommonUISignal Panels => GameInstance.signals.commanUI;

    protected static string GameId => PlatformHelp.SdkManager.GetGameId();

    /// <summary>The player signs in by phone, not by mail.</summary>
    protected static bool IsPhone => Model.loginTypeData.CurLoginType == XKLoginType.kPhone;
}
