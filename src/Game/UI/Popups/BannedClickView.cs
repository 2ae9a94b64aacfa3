namespace Game;

/// <summary>Covers the screen and takes every click.</summary>
public class BannedClickView : UIBaseView;
