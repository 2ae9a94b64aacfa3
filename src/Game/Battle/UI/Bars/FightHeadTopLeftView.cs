/*
 * Holds the controls at the upper left and passes their clicks on. Settings opens its panel
 * straight from here, while automatic fighting, speed and shop go out as signals. The speed label
 * doubles as the memory of the present speed: SetSpeed writes it, and OnClickSpeed reads it back
 * to send along.
 */
using System.Globalization;

namespace Game;

/// <summary>Settings, automatic fighting, speed and shop, at the upper left of the battle's screen.</summary>
public class FightHeadTopLeftView : FightPartView<FightHeadTopLeftViewSignal>
{
    private const float Way = 500;

    [Stored] public SceneObject? m_HeadTopLeft;
    [Stored] public Button? m_settingBtn;
    [Stored] public Button? m_AutoFightBtn;
    [Stored] public Sprite? m_AutoFightFlagSprite;
    [Stored] public Label? m_AutoFightLabel;
    [Stored] public Grid? mGrid;
    [Stored] public Button? m_SpeedBtn;
    [Stored] public Label? m_SpeedLabel;
    [Stored] public Sprite? m_SpeedSprite;
    [Stored] public Button? m_ShopBtn;
    public Vector3 m_HeadTopLeftInitPos;

    public void OnClickSetting(SceneObject clicked) => GameInstance.signals.commanUI.Show.Dispatch(BattleDefine.SettingsPanel, null);

    /// <summary>
    /// A missing or unreadable label counts as 0, which the mediator's step of one turns into speed
    /// 1.
    /// </summary>
    public void OnClickSpeed(SceneObject clicked) => signals?.onClickSpeed.Dispatch(
        float.TryParse(m_SpeedLabel.Alive()?.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var speed) ? speed : 0);

    /// <summary>The usual speed isn't worth a number.</summary>
    public void SetSpeed(float speed)
    {
        // The text is written even when the label is about to be hidden at speed 1, because the
        // next click parses it. Writing and parsing both use the invariant culture, so a decimal
        // point survives any system language.
        m_SpeedLabel.Alive()?.Text = speed.ToString(CultureInfo.InvariantCulture);
        m_SpeedLabel.Alive()?.Owner.SetActive(speed != 1);
        m_SpeedSprite.Alive()?.Owner.SetActive(speed != 1);
    }

    protected override void SetUp()
    {
        m_HeadTopLeftInitPos = m_HeadTopLeft.Alive()?.LocalPosition ?? Vector3.Zero;
        slides = [new FightSlide(m_HeadTopLeft, Way)];
        Listen(m_settingBtn, OnClickSetting);
        Listen(m_AutoFightBtn, _ => signals?.onClickAutoFight.Dispatch());
        Listen(m_SpeedBtn, OnClickSpeed);
        Listen(m_ShopBtn, _ => signals?.onClickShop.Dispatch());

        static void Listen(Button? button, Action<SceneObject> clicked)
        {
            // A button that is missing is passed over, and the others still get their handlers.
            if (button.Alive() is { } target)
                UIEventListener.Get(target.Owner).onClick += clicked;
        }
    }
}
