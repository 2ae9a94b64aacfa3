namespace Game;

/// <summary>A bar with one button, for the skill that is always left. The skill panel has such a button, too; scripts choose.</summary>
public class FightBoattomView : FightPartView<FightBoattomViewSignal>
{
    private const float Way = -500;

    [Stored] public SceneObject? m_LastSkillObj;
    [Stored] public Button? m_LastSkill;
    [Stored] public Sprite? m_bg;
    public Vector3 m_LastSkillObjInitPos;

    public void ShowLastSkill() => m_LastSkillObj.Alive()?.SetActive(true);

    public void HideLastSkill() => m_LastSkillObj.Alive()?.SetActive(false);

    public void MoveSkillViewShow() => ShowLastSkill();

    public void MoveSkillViewHide() => HideLastSkill();

    protected override void SetUp()
    {
        if (m_LastSkill.Alive() is { } button)
            UIEventListener.Get(button.Owner).onClick += _ => signals?.onClickLastSkill.Dispatch();
        m_bg.Alive()?.Width = (int)QVAdapt.instance.UI_Width;
        if (m_LastSkillObj.Alive() is not { } bar)
            return;
        m_LastSkillObjInitPos = bar.LocalPosition;
        slides = [new FightSlide(bar, Way)];
        IsShowWithMovePos();
    }
}
