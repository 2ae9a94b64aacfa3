namespace Game;

/// <summary>What the player touches in the window of portraits.</summary>
public class HeadPortraitViewSignal : SignalSet
{
    public Signal onClickClose => getSignal(nameof(onClickClose));

    public Signal onClickPortrait => getSignal(nameof(onClickPortrait));

    public Signal onClickPortraitFram => getSignal(nameof(onClickPortraitFram));

    /// <summary>With the entry's place.</summary>
    public Signal<int> onClickPortraitItem => getSignal<int>(nameof(onClickPortraitItem));

    public Signal<int> onClickPortraitFrameItem => getSignal<int>(nameof(onClickPortraitFrameItem));
}
