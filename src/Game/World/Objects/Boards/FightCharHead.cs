namespace Game;

/// <summary>The board of somebody who fights: a blood bar, and texts that fly up.</summary>
public class FightCharHead : ObjectHead
{
    /// <summary>A sample for each <see cref="EFlyStrType"/>.</summary>
    [Stored] public Label?[] FlyStringSample = [];

    [Stored] public ProgressBar? BloodSlider;

    private bool m_bIsBloodShow;

    public void FlyString(EFlyStrType type, string text) => FlyingText.Fly(FlyingText.Copy(SampleOf(type), text));

    /// <summary>A text that stands on the board until its owner takes it away.</summary>
    public SceneObject? GetFlyObj(EFlyStrType type, string text)
    {
        var copy = FlyingText.Copy(SampleOf(type), text)?.Owner;
        copy?.SetParent(Owner);
        return copy;
    }

    public override void Show(object?[]? args)
    {
        base.Show(args);
        if (!m_bIsBloodShow)
            BloodSlider.Alive()?.Owner.SetActive(false);
    }

    public void ShowBlood(bool b)
    {
        if (m_bIsBloodShow == b)
            return;
        m_bIsBloodShow = b;
        if (Owner.ActiveInHierarchy)
            BloodSlider.Alive()?.Owner.SetActive(b);
    }

    public void SetHp(int hp, int maxHp)
    {
        if (maxHp <= 0 || hp > maxHp)
            return;
        BloodSlider.Alive()?.Value = hp > 0 ? (float)hp / maxHp : 0;
        if (hp <= 0)
            ShowBlood(false);
    }

    private Label? SampleOf(EFlyStrType type) => FlyStringSample.ElementAtOrDefault((int)type);
}
