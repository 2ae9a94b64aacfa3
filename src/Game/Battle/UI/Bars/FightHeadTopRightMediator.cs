/*
 * Keeps the strip of the other team true to the battle. SetTeam fills the slots from the enemy
 * list, and later signals uncover, mark or refill them one by one. A slot's number is the
 * creature's index in that list, so the handlers find the slot by searching the same list. Covers
 * are put on when listening starts and when a battle ends, and come off as creatures are seen or
 * fall. The strip opens when a phase starts and folds when the round plays.
 */
namespace Game;

/// <summary>Follows the fate of the other team.</summary>
public class FightHeadTopRightMediator() : FightPartMediator<FightHeadTopRightView>(EUIFightUIModel.eFightHeadTopRight)
{
    public void SetTeam(List<BattleCharacter> list)
    {
        if (View.Alive() is not { } view)
            return;
        for (var i = 0; i < FightHeadTopRightView.Slots; i++)
        {
            // A slot past the end of the list, or whose creature has IsOnBattleEnabled at 0, is
            // emptied. Indices aren't closed up: if the second of three is left out, the third
            // still belongs to slot 2.
            var character = list.ElementAtOrDefault(i) is { IsOnBattleEnabled: not 0 } chosen ? chosen : null;
            view.SetEudemonIcon(i, character);
            // Covers are only taken off here. A fallen creature is uncovered even if it was never
            // seen, so that its mark can be read.
            if (character is { HasBeenSeen: true } or { Hp: <= 0 })
                view.SetEudemonAppear(i, false);
            if (character is { Hp: <= 0 })
                view.SetEudemonDied(i);
        }
        view.LayOut();
    }

    public void SetTeamName() => View.Alive()?.SetTeamName(battle.GetEnemyName());

    /// <summary>
    /// Compares ids, not references; a null list or an unknown creature gives -1.
    /// </summary>
    public int GetObjIndex(List<BattleCharacter>? signalObjData, BattleCharacter obj) => signalObjData?.FindIndex(other => other.ID == obj.ID) ?? -1;

    public void BattlePhaseStart(SC_PhaseStart phase) => View.Alive()?.ShowTeam();

    public void BattlePhasePlay() => View.Alive()?.HideTeam();

    public void AppearBattleObj(uint id)
    {
        if (battle.IsEnemyGroupObj(id))
            View.Alive()?.SetEudemonAppear(battle.GetEnemyListData(), id, false);
    }

    public void SetEudemonDied(uint id)
    {
        // The group is checked first, so the creature is looked up only for an id of the enemy's
        // side.
        if (battle.IsEnemyGroupObj(id) && GetObjIndex(battle.GetEnemyListData(), battle.GetBattleObjectByID(id)!) is >= 0 and var index)
            View.Alive()?.SetEudemonDied(index);
    }

    public void PvpSetFightEud(uint idrole, uint id1, uint id2, uint id3)
    {
        // The three ids aren't used: the whole enemy list is read again. News about the player's
        // own role changes nothing on this strip.
        if (idrole != battle.cacheBattleObject.heroId)
            SetTeam(battle.GetEnemyListData());
    }

    public void BattleOut()
    {
        // Marks and covers outlive a battle in the view, so both are put back for the next one.
        View.Alive()?.SetEudemonAlive();
        CoverAll();
    }

    public override void SetFightUIAction(int eui, bool show)
    {
        // The base call goes first, so that folding has the last word over anything it unfolds.
        base.SetFightUIAction(eui, show);
        // A window that closes when a round begins brings the bars back after the strip has folded.
        if (eui == EUIFightUIModel.eFightHeadTopRight && show && battle.battlePhase == EBattlePhase.eSPhase_Play)
            View.Alive()?.HideTeam();
    }

    public override void SetFightUIHide(int eui)
    {
        base.SetFightUIHide(eui);
        if (eui == EUIFightUIModel.eFightHeadTopRight)
            View.Alive()?.HideTeamNoAction();
    }

    protected override void Listen()
    {
        signals.setEudemonDied.AddListener(SetEudemonDied);
        signals.battlePhaseStart.AddListener(BattlePhaseStart);
        signals.battlePhasePlay.AddListener(BattlePhasePlay);
        signals.battleOut.AddListener(BattleOut);
        signals.appearBattleObj.AddListener(AppearBattleObj);
        base.Listen();
        signals.pvpSetFightEud.AddListener(PvpSetFightEud);
        CoverAll();
    }

    protected override void Shown(object?[] args)
    {
        // Other arguments leave the slots as they are, but the name and the friends button are
        // still refreshed.
        if (args is [List<BattleCharacter> enemies, ..])
            SetTeam(enemies);
        SetTeamName();
        View.Alive()?.m_FriendBtn.Alive()?.Owner.SetActive(GameInstance.model.unLock.IsUnLock(EUnLockID.Friends));
    }

    private void CoverAll()
    {
        for (var i = 0; i < FightHeadTopRightView.Slots; i++)
            View.Alive()?.SetEudemonAppear(i, true);
    }
}
