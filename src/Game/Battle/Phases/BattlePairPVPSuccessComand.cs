namespace Game;

/// <summary>An opponent was found. Scripts that map it show nothing yet of the match.</summary>
public class BattlePairPVPSuccessComand : Command;
