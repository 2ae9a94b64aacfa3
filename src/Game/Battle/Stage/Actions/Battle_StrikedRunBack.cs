/*
 * Sets a struck combatant back on its place in one step, without a walk, once the timer from Enter
 * runs out.
 */
namespace Game;

/// <summary>Whoever was struck away stands on their place again.</summary>
public sealed class Battle_StrikedRunBack(BattleAction_RunBack owner)
    : BattleActionState<BattleAction_RunBack>(EStateId.esBattle_StrikedRunBack, owner)
{
    private const uint ReturnEffect = 900051;

    private readonly TimeCalc mTimeCalc = new();

    public override void Enter(object?[] args)
    {
        ShowStep("StrikedRunBack");
        mTimeCalc.BeginTimeCalc(0, true);
    }

    public override void Breathe(float deltaTime)
    {
        if (!mTimeCalc.CountTime(deltaTime))
            return;
        var place = m_Owner.attackBattlePos;
        if (place != null && Stage.GetBattleObject(place) is { } character)
        {
            // Created before the position changes, so the effect shows where the character was.
            // Without a living eMainObject bone, the character's own position is used.
            _ = new QVG3dEffect(ReturnEffect)
            {
                Position = character.GetSkeleton(ESkeleton.eMainObject).Alive()?.Position ?? character.Position,
                Direction = character.Direction,
            };
            character.Position = Stage.GetFighterPos((uint)place.Group, place.Position, place.FormationID);
        }
        else
        {
            Log.Write(LogLevel.ERROR, "BattleMoveBack state attack not find3 id = " + place, []);
        }
        // Reached also when the place or the character is missing, so the battle doesn't wait for
        // a return that can't be shown.
        m_Owner.ActionEnd();
    }

    public override void Exit() => AddStep("\nStrikedRunBack 完成");
}
