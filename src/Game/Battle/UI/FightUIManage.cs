namespace Game;

/// <summary>Lets the battle write to widgets of its screen, whether or not the screen is there.</summary>
public class FightUIManage : QVSingleton<FightUIManage>
{
    private const string DetailColor = "[FFFF00FF]";
    private const string StepColor = "[00FF00FF]";

    public Label? FightDetaileLabel;
    public Label? FightShowStep;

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
