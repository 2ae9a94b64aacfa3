namespace Game;

/// <summary>What slides in and out on the battle's screen.</summary>
public interface IFightPart
{
    void ActionShow();

    void ActionHide();

    /// <summary>Puts it in or out of view at once.</summary>
    void IsShowWithMovePos(bool show = false);
}
