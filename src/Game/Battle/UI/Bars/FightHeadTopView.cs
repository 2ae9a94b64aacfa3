/*
 * Shows the round, the highest round and the icon for what lies over the ring, all supplied by the
 * mediator. A press on the icon opens the buff list for the object of the centre area, which is
 * looked up at that moment.
 */
namespace Game;

/// <summary>The round, the last possible one, and what lies over the whole ring.</summary>
public class FightHeadTopView : FightPartView<FightHeadTopViewSignal>
{
    private const float Way = 500;

    [Stored] public SceneObject? m_Top;
    [Stored] public Label? m_UIRound;
    [Stored] public Label? m_AllRound;
    [Stored] public BuffObjWidget? m_weather;
    [Stored] public Label? m_WaitTop;
    public uint m_round;
    public Vector3 m_TopInitPos;

    private static BattleModel battle => GameInstance.model.battle;

    public void SetRound(uint round)
    {
        // Kept apart from the label, so the mediator can ask for the round even when the label is
        // missing.
        m_round = round;
        m_UIRound.Alive()?.Text = round.ToString();
    }

    public void ShowWeather(bool show) => m_weather.Alive()?.Owner.SetActive(show);

    /// <summary>Lists the buffs of the whole ring.</summary>
    public void OnPressBuff(SceneObject clicked) => GameInstance.signals.commanUI.Show.Dispatch(
        EUIPanel.eFightUITipBuff, [battle.GetBattleObjectByID(battle.GetAreaObjID((uint)EBattleGroupType.eBattleGroup_Center)), true]);

    protected override void SetUp()
    {
        m_TopInitPos = m_Top.Alive()?.LocalPosition ?? Vector3.Zero;
        slides = [new FightSlide(m_Top, Way)];
        // Assigned rather than added, so this becomes the icon's sole click handler and a press
        // opens one list.
        if (m_weather.Alive() is { } weather)
            UIEventListener.Get(weather.Owner).onClick = OnPressBuff;
    }
}
