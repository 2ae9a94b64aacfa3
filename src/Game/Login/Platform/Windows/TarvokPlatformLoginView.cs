/*
 * Holds four parts, for phone or mail with password or code, of which TarvokPlatformLoginMediator
 * shows one at a time. Init gives each input its placeholder and ties the controls to the signals
 * that the mediator listens to. The stored fields must be filled in before Init, which uses them
 * without a check.
 */
namespace Game;

/// <summary>Takes the password of a known phone number or mail address, or a code that was sent there.</summary>
public class TarvokPlatformLoginView : XKWindowView<TarvokPlatformLoginViewSignal>
{
    [Stored] public Button closeBtn = null!;
    [Stored] public Button returnBtn = null!;
    [Stored] public Button loginBtn = null!;
    [Stored] public Toggle verificatioinBtn = null!;
    [Stored] public Toggle passwordBtn = null!;
    /// <summary>
    /// Each part has a node that is switched as a whole, a label for the account and an input. The
    /// two code parts also have a label for requesting the code.
    /// </summary>
    [Stored] public SceneObject phonePWNode = null!;
    [Stored] public Label phonePWNodeAccount = null!;
    [Stored] public InputField phonePWNodeInput = null!;
    [Stored] public SceneObject mailPWNode = null!;
    [Stored] public Label mailPWNodeAccount = null!;
    [Stored] public InputField mailPWNodeInput = null!;
    [Stored] public SceneObject phoneVerNode = null!;
    [Stored] public Label phoneVerNodeAccount = null!;
    [Stored] public InputField phoneVerNodeInput = null!;
    /// <summary>
    /// A label that serves as a button: Init gives it a click, and the mediator passes it the
    /// remaining wait.
    /// </summary>
    [Stored] public Label phoneVerNodeGetCode = null!;
    [Stored] public SceneObject mailVerNode = null!;
    [Stored] public Label mailVerNodeAccount = null!;
    [Stored] public InputField mailVerNodeInput = null!;
    [Stored] public Label mailVerNodeGetCode = null!;

    public override bool Init()
    {
        phonePWNodeInput.Placeholder = TarvokPlatformTools.GetConfigStr(446057);
        mailPWNodeInput.Placeholder = TarvokPlatformTools.GetConfigStr(446059);
        phoneVerNodeInput.Placeholder = TarvokPlatformTools.GetConfigStr(446061);
        mailVerNodeInput.Placeholder = TarvokPlatformTools.GetConfigStr(446064);

        var clicks = signals!;
        OnClick(closeBtn, clicks.CloseCall);
        OnClick(returnBtn, clicks.ReturnCall);
        OnClick(loginBtn, clicks.LoginCall);
        OnClick(verificatioinBtn, clicks.VerificationCall);
        OnClick(passwordBtn, clicks.PwCall);
        OnClick(phoneVerNodeGetCode, clicks.GetPhoneCodeCall);
        OnClick(mailVerNodeGetCode, clicks.GetMailCodeCall);
        // All four inputs lead to the same button, since any of them may be the one showing.
        PressOnEnter(loginBtn, phonePWNodeInput, mailPWNodeInput, phoneVerNodeInput, mailVerNodeInput);
        return base.Init();
    }

    /// <summary>Switches one way on; the other one goes off with it.</summary>
    public static void SetToggleEnable(Toggle toggle, bool enable)
    {
        // The colour is set whichever way the toggle goes, and a toggle without a label is
        // accepted.
        if (toggle.Owner.Find("Label")?.GetComponent<Label>() is { } label)
            label.Color = Color.Black;
        // False never switches a toggle off. In password mode the mediator passes true for
        // passwordBtn and false for verificatioinBtn, and the second call leaves the value
        // untouched.
        if (enable)
            toggle.Value = true;
    }
}
