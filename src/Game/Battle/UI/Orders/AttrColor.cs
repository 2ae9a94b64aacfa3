namespace Game;

/// <summary>The colours of the attributes, by their id.</summary>
public static class AttrColor
{
    public static readonly string[] _color =
    [
        "#ffe2a8", "#ffe2a8", "#8c5225", "#6c68ff", "#c029ff", "#f7e521", "#e28916", "#d9ff27", "#8c69ff", "#babaff",
        "#e71409", "#47a1fb", "#46fc15", "#f9b809", "#ff6da1", "#46fffd", "#5938ff", "#ffcf3f", "#f209f6",
    ];
}
