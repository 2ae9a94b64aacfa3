namespace Game;

/// <summary>Lets the battle write to widgets of its screen, whether or not the screen is there.</summary>
public class FightUIManage : QVSingleton<FightUIManage>
{
    private const string DetailColor = "[FFFF00FF]";
    private const string StepColor = "[00FF00FF]";

    public Label? FightSphase;
    public Label? FightDetaileLabel;
    public Label? FightShowStep;

    /// <summary>The spinner that turns while the others are awaited.</summary>
    public SceneObject? FightWaitObj;

    /// <summary>What the battle is about at present.</summary>
    public string FightSphaseText
    {
        get => FightSphase.Alive()?.Text ?? "";
        set => FightSphase.Alive()?.Text = value;
    }

    public bool FightWaitTip
    {
        get => FightWaitObj.Alive()?.ActiveSelf == true;
        set => FightWaitObj.Alive()?.SetActive(value);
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
}
