using System.Collections;

namespace Game;

/// <summary>Lets the battle reach a few widgets of its screen, whether or not the screen is there. The views enter them.</summary>
public class FightUIManage : QVSingleton<FightUIManage>
{
    private const string DetailColor = "[FFFF00FF]";
    private const string StepColor = "[00FF00FF]";
    private const float SpinnerStep = 30;

    public QVUIGrid? RoleInfo_BuffGridLeft;
    public QVUIGrid? RoleInfo_AreaBuffGridLeft;
    public Vector3 PosRoleInfo_ExceBtnLeft;
    public QVUIGrid? RoleInfo_BuffGridRight;
    public QVUIGrid? RoleInfo_AreaBuffGridRight;
    public Vector3 PosRoleInfo_ExceBtnRight;
    public Label? FightSphase;
    public Label? FightDetaileLabel;
    public Label? FightShowStep;

    /// <summary>Turns while the others are awaited.</summary>
    public SceneObject? FightWaitObj;

    /// <summary>What the battle is about at present.</summary>
    public string FightSphaseText
    {
        get => FightSphase.Alive()?.Text ?? "";
        set => FightSphase.Alive()?.Text = value;
    }

    /// <summary>What is being shown or waited for.</summary>
    public string FightDetaileText
    {
        get => FightDetaileLabel.Alive()?.Text ?? "";
        set => FightDetaileLabel.Alive()?.Text = DetailColor + value;
    }

    /// <summary>The steps of the action on stage.</summary>
    public string FightShowStepText
    {
        get => FightShowStep.Alive()?.Text ?? "";
        set => FightShowStep.Alive()?.Text = StepColor + value;
    }

    public bool FightWaitTip
    {
        get => FightWaitObj.Alive()?.ActiveSelf == true;
        set
        {
            if (FightWaitObj.Alive() is not { } spinner || spinner.ActiveSelf == value)
                return;
            spinner.SetActive(value);
            spinner.GetComponent<RotationTween>()?.Enabled = true;
        }
    }

    /// <summary>Where an icon sits in the row of buffs that shows a combatant's, or a side's own; zero when no row does.</summary>
    public Vector3 GetRoleInfoBuffGridPos(uint id, int index)
    {
        if (GridOf(id) is not { } grid)
            return Vector3.Zero;
        var (row, column) = grid.MaxPerLine > 0 ? Math.DivRem(index, grid.MaxPerLine) : (0, index);
        return grid.Owner.Position + new Vector3(grid.CellWidth * column, -grid.CellHeight * row, 0);
    }

    /// <summary>The number of a buff's icon in its row, or of the next free place.</summary>
    public int GetRoleInfoBuffIndex(uint id, uint buffId)
    {
        if (GridOf(id)?.GetComponent<QVGrid>()?.GetDataProvider() is not { } icons)
            return 0;
        var key = BuffGroup.GetBuffKey(buffId);
        for (var i = 0; i < icons.getCount(); i++)
        {
            if (BuffItemRender.BuffIdOf(icons[i]) is { } shown && BuffGroup.GetBuffKey(shown) == key)
                return i;
        }
        return icons.getCount();
    }

    /// <summary>Where the button for a combatant's special buff sits.</summary>
    public Vector3 GetRoleInfoExceBtnPos(uint id)
    {
        var battle = GameInstance.model.battle;
        if (battle.Isnvn)
            return Vector3.Zero;
        return battle.IsHeroGroupObj(id) ? PosRoleInfo_ExceBtnLeft : PosRoleInfo_ExceBtnRight;
    }

    /// <summary>Turns the spinner by steps for as long as it is seen.</summary>
    public IEnumerator WaitRotion()
    {
        while (FightWaitObj.Alive() is { ActiveInHierarchy: true } spinner)
        {
            spinner.LocalEulerAngles = new Vector3(0, 0, spinner.LocalEulerAngles.z - SpinnerStep);
            yield return Wait.Seconds(0.1f);
        }
    }

    private QVUIGrid? GridOf(uint id)
    {
        var battle = GameInstance.model.battle;
        if (battle.Isnvn)
            return null;
        // A side's own object stands in its group, too.
        var grid = battle.IsHeroAreaObj(id) ? RoleInfo_AreaBuffGridLeft
            : battle.IsHeroGroupObj(id) ? RoleInfo_BuffGridLeft
            : battle.IsEnemyGroupObj(id) && !battle.IsEnemyAreaObj(id) ? RoleInfo_BuffGridRight
            : RoleInfo_AreaBuffGridRight;
        return grid.Alive();
    }
}
