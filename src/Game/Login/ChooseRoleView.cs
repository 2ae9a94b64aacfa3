namespace Game;

/// <summary>Where a new player gives the role its name.</summary>
public class ChooseRoleView : UIBaseView<ChooseRoleSignal>
{
    private const uint NameIsEmpty = 502127;

    [Stored] public InputField m_nameInput = null!;
    [Stored] public Button m_randomBtn = null!;
    [Stored] public Button m_enterBtn = null!;

    public override bool Init()
    {
        base.Init();
        UIEventListener.Get(m_randomBtn.Owner).onClick = _ =>
        {
            signals?.RandomName.Dispatch();
            // The proposal is there to be changed, or taken by the return key.
            m_nameInput.IsSelected = true;
        };
        UIEventListener.Get(m_enterBtn.Owner).onClick = _ => EnterGame();
        PressOnEnter(m_enterBtn, m_nameInput);
        return true;
    }

    public void SetUserName(string name)
    {
        m_nameInput.Text = name;
        m_nameInput.CaretPosition = name.Length;
    }

    private void EnterGame()
    {
        if (m_nameInput.Text.Length > 0)
            signals?.RegisterRole.Dispatch(m_nameInput.Text);
        else
            PopupHelper.FloatWord(StringHelper.GetCfgStringContent(NameIsEmpty));
    }
}
