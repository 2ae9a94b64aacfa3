namespace Game;

/// <summary>For scripts that show a result: time runs at its own pace again.</summary>
public class BattleResultComand : Command
{
    public override void GetHandle(object?[] args) => GameSpeed.instance.Chosen = 1;
}
