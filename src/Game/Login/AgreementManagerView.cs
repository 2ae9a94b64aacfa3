/*
 * Shows the agreement prompt with two sub-views for reading the full texts. OnStart wires the
 * buttons; the answer leaves through the view's signals. Only acceptance is stored, under
 * agreeFlag, which isAgreed reads without needing an instance of the view.
 */
namespace Game;

/// <summary>Asks the player once to accept the user agreement and the privacy policy. Whoever places it hears the answer.</summary>
public class AgreementManagerView : UIBaseView<AgreementManagerViewSignal>
{
    public const string agreeFlag = "IsAgreementManagerAgreed";

    [Stored] public Button agreeBtn = null!;
    [Stored] public Button cancelBtn = null!;
    [Stored] public Button agreementBtn = null!;
    [Stored] public Button privacyButton = null!;
    [Stored] public SceneObject? mainView;
    [Stored] public SceneObject? agreementView;
    [Stored] public SceneObject? privacyView;
    [Stored] public Button agreementViewCloseBtn = null!;
    [Stored] public Button privacyViewCloseBtn = null!;

    public static bool isAgreed() => Preferences.GetInt(agreeFlag) != 0;

    protected override void OnStart()
    {
        OnClick(agreeBtn, Agree);
        // Cancelling stores nothing and leaves the main view open; what follows is up to the
        // listener.
        OnClick(cancelBtn, () => signals?.OnClickCancel.Dispatch());
        OnClick(agreementBtn, () => agreementView?.SetActive(true));
        OnClick(privacyButton, () => privacyView?.SetActive(true));
        OnClick(agreementViewCloseBtn, () => agreementView?.SetActive(false));
        OnClick(privacyViewCloseBtn, () => privacyView?.SetActive(false));
    }

    /// <summary>
    /// Assigns the handler instead of adding it, so wiring a button again doesn't make it fire
    /// twice.
    /// </summary>
    private static void OnClick(Button button, Action handler) => UIEventListener.Get(button.Owner).onClick = _ => handler();

    private void Agree()
    {
        mainView?.SetActive(false);
        // Stored before the signal goes out, so a listener that calls isAgreed already gets true.
        Preferences.SetInt(agreeFlag, 1);
        signals?.OnClickAgree.Dispatch();
    }
}
