namespace Game;

/// <summary>The view of the wait panel.</summary>
public class WaitView : UIBaseView;
