/*
 * Gathers the match, the teams and the actions of a battle, and writes them as one bracketed line
 * of bar-separated values.
 */
namespace Game;

/// <summary>A battle that can be written down as a line of text.</summary>
public class SC_PlaybackBattleData
{
    public uint dwDayTime;
    public uint dwBattleMode;
    public uint idUser1;
    public string userName1 = "";
    public uint idUser2;
    public string userName2 = "";
    public SC_MatchData MatchData = new();
    public SC_BattleObjectData BattleObjectData = new();
    public List<SC_SingleBattleAction> BattleActions = [];

    public void Clear()
    {
        (dwDayTime, dwBattleMode, idUser1, idUser2) = (0, 0, 0, 0);
        userName1 = userName2 = "";
        // The records and lists are emptied, not replaced, so anyone who holds a reference to them
        // sees them empty too.
        MatchData.Reset();
        BattleObjectData.Reset();
        BattleActions.Clear();
    }

    /// <summary>Appends the battle to a text file.</summary>
    public void Save(string path)
    {
        // The number of actions is written ahead of them, such as 3| for three, so a reader can
        // tell where they begin and how many follow.
        var actions = string.Concat(BattleActions.Select(static action => action.ToSaveString()));
        File.AppendAllText(path, $"[{MatchData.ToSaveString()}{BattleObjectData.ToSaveString()}{BattleText.Save(BattleActions.Count)}{actions}]\n");
    }

    public override string ToString() =>
        $" MatchData:{MatchData} BattleObjectData:{BattleObjectData} BattleActions.Count:{BattleActions.Count}" + string.Concat(BattleActions);
}
