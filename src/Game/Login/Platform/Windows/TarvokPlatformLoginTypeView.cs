/*
 * Holds the controls of the window with the ways to sign in and connects their clicks to signals.
 * The stored buttons must be there before Init runs, while the agreement parts are looked up by
 * path in Init and may be null. TarvokPlatformLoginTypeMediator sets what is visible and handles
 * the signals.
 */
namespace Game;

/// <summary>Offers the ways to sign in, once the player has agreed to the rules.</summary>
public class TarvokPlatformLoginTypeView : XKWindowView<TarvokPlatformLoginTypeSignal>
{
    [Stored] public Button visitorBtn = null!;
    [Stored] public Button phoneBtn = null!;
    [Stored] public Button mailBtn = null!;
    [Stored] public Button returnBtn = null!;
    [Stored] public Button closeBtn = null!;

    public SceneObject? agreement { get; private set; }

    /// <summary>Asks the player to agree first.</summary>
    public SceneObject? agreeInfo { get; private set; }

    public Toggle? agreementToggle { get; private set; }

    public Button? agreementBtn { get; private set; }

    public Button? privacyBtn { get; private set; }

    /// <summary>
    /// The lookups come before the OnClick calls, which would otherwise be given null for the
    /// agreement controls. The signals must already be set, as they are used without a check.
    /// </summary>
    public override bool Init()
    {
        agreement = Owner.Find("TypeNode/Agreement");
        agreeInfo = Owner.Find("TypeNode/Agreement/AgreementInfo");
        // A missing object and a missing component both give null, so a layout may leave this
        // control out. CheckAgreement then doesn't hold the player back.
        agreementToggle = Owner.Find("TypeNode/Agreement/AgreementToggle")?.GetComponent<Toggle>();
        agreementBtn = Owner.Find("TypeNode/Agreement/AgreementButton")?.GetComponent<Button>();
        privacyBtn = Owner.Find("TypeNode/Agreement/PrivacyButton")?.GetComponent<Button>();

        var clicks = signals!;
        OnClick(visitorBtn, clicks.VisitorCallBack);
        OnClick(phoneBtn, clicks.PhoneCallBack);
        OnClick(mailBtn, clicks.MailCallBack);
        OnClick(returnBtn, clicks.ReturnCallBack);
        OnClick(closeBtn, clicks.CloseCallBack);
        OnClick(agreementToggle, clicks.AgreementToggleCallBack);
        OnClick(agreementBtn, clicks.AgreementCallBack);
        OnClick(privacyBtn, clicks.PrivacyCallBack);
        return base.Init();
    }
}
