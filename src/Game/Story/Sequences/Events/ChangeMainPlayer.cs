/*
 * Outside a battle's cut-scene this only switches Target on or off. Within one, an event that
 * finds no living CutSceneMgr.mainPlayer loads body and weapon; the loaded body takes over the
 * parent, position and rotation of Target and is kept in mainPlayer, where later events find it.
 * Either model may finish first, so both callbacks try AttachWeapon, which waits for the two.
 */
namespace Game;

/// <summary>
/// Shows or hides the object of its track. In a battle's cut-scene a double of the hero takes that object's place, with his
/// look and his weapon.
/// </summary>
public class ChangeMainPlayer : TimelineEvent
{
    [Stored] public bool m_bMainPlayerShow = true;

    private QVG3dModel? m_mainPlayer;
    private QVG3dModel? m_weapon;

    public override void FireEvent()
    {
        if (!SequencerModel.instance.isStarted)
        {
            Target?.SetActive(m_bMainPlayerShow);
            return;
        }
        if (CutSceneMgr.instance.mainPlayer.Alive() is { } present)
        {
            Target = present;
            present.SetActive(m_bMainPlayerShow);
            return;
        }
        var hero = GameInstance.hero;
        m_mainPlayer = new QVG3dModel("cutScene_mainPlayer", hero.ModelId, OnMainPlayerLoaded, false, 0);
        m_weapon = new QVG3dModel("cutScene_weapon", hero.WeaponModelId, _ => AttachWeapon(), false, 0);
    }

    protected override void OnDestroyed()
    {
        // An event that only reused the double holds null here and leaves both models to the one
        // that made them.
        m_mainPlayer?.Destroy();
        m_weapon?.Destroy();
    }

    private void OnMainPlayerLoaded(QVG3dModel model)
    {
        // A callback that runs inside the constructor comes before the assignment in FireEvent,
        // and AttachWeapon reads this field.
        m_mainPlayer = model;
        if (Target is not { } former || model.m_gameObject?.GetComponentInChildren<Animation>()?.Owner is not { } figure)
            return;
        figure.SetParent(former.Parent);
        (figure.Position, figure.Rotation) = (former.Position, former.Rotation);
        former.SetActive(false);
        Target = CutSceneMgr.instance.mainPlayer = figure;
        figure.SetActive(m_bMainPlayerShow);
        AttachWeapon();
    }

    private void AttachWeapon()
    {
        if (m_mainPlayer is { isLoaded: true } hero && m_weapon is { isLoaded: true } weapon)
            hero.AttachG3dModel(ESkeleton.eWeapon, weapon, ESkeleton.eMainObject);
    }
}
