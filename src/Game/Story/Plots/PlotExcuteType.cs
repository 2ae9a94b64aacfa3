namespace Game;

/// <summary>Whether a story dialog goes on by itself or by taps.</summary>
public enum PlotExcuteType
{
    kAuto = 1,
    kManual = 2,
}
