namespace Game;

/// <summary>The picture of a trainer who sends a creature into the ring.</summary>
public class NPCTrainerAppearView : UIBaseView<NPCTrainerAppearSignal>
{
    [Stored] public TextureWidget? texture;
}
