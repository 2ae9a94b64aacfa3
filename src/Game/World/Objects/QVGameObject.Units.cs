/*
 * Passes each call straight to qvUnit, which does the work for followers and their groups. Nothing
 * is checked on the way. QVGameObject also drives the same unit by itself: Breathe updates it,
 * Appear and DisAppear notify it, and a loaded main model makes it correct its position.
 */
namespace Game;

// What follows the object: everything here speaks to its follow unit.
public partial class QVGameObject
{
    /// <summary>
    /// Must be set before the object steps or appears, since it is called without a null check.
    /// </summary>
    public QVUnit qvUnit { get; set; }

    public virtual QVUnitGroup CreateUnitGroup() => qvUnit.CreateGroup();

    public void AddToUnitGroup(QVUnitGroup? group) => qvUnit.AddToGroup(group);

    public void SendUnitGroupEvent(QVUnitGroup.GroupEvent evt, object?[]? args) => qvUnit.SendGroupEvent(evt, args);

    public void UnitStartMove(Vector3 toPos, float speed) => qvUnit.StartMove(toPos, speed);

    public void UnitMoving() => qvUnit.Moving();

    public void UnitStopMove() => qvUnit.StopMove();

    public void OnUnitVisibleModel(bool value) => qvUnit.OnVisibleModel(value);

    public void UnitCorrectAppearPosition() => qvUnit.CorrectAppearPos();

    public void OnUnitAppear() => qvUnit.OnAppear();

    public void OnUnitDisappear() => qvUnit.OnDisappear();

    public void AppearGroupUnits() => qvUnit.AppearGroupUnits();

    public void DisappearGroupUnits() => qvUnit.DisappearGroupUnits();

    public void ClearGroupUnits() => qvUnit.ClearGroupUnits();

    public void ClearGroupUnitsFollowPath() => qvUnit.ClearGroupFollowPath();

    public void SetUnitIntervate(float value) => qvUnit.MoveIntervate = value;
}
