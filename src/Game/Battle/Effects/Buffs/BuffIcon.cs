/*
 * Keeps a picture and a frame for one buff; OnStart hides the frame, gives the object a collider
 * and wires the listener. Hovering then switches the frame and calls the enter or exit delegate,
 * and a right click calls its own. BuffId is read when the event comes, so it can change without
 * new wiring.
 */
namespace Game;

/// <summary>A buff's picture that lights up under the pointer and tells of it, for panels with a pointer.</summary>
public class BuffIcon : Component
{
    private const int RightButton = -2;

    [Stored] public uint BuffId;
    [Stored] public Sprite? SpriteBuff;
    [Stored] public Sprite? SpriteFrame;
    [Stored] public Label? LabelLayer;

    public BuffIconDelegate? onMouseEnter;
    public BuffIconDelegate? onMouseExit;
    public BuffIconDelegate? onRightClick;

    public delegate void BuffIconDelegate(uint buffId);

    public void SetLayer(byte layer) => LabelLayer.Alive()?.Text = layer.ToString();

    public void SetSprite(int atlasId, string spriteName) => UIDynamicAtlas.instance.SetSprite(SpriteBuff, (uint)atlasId, spriteName);

    protected override void OnStart()
    {
        SpriteFrame.Alive()?.Owner.SetActive(false);
        WidgetCollider.Add(Owner);
        var listener = UIEventListener.Get(Owner);
        listener.Hovered = OnHover;
        listener.onPress = OnPress;
    }

    private void OnHover(SceneObject icon, bool hovers)
    {
        SpriteFrame.Alive()?.Owner.SetActive(hovers);
        (hovers ? onMouseEnter : onMouseExit)?.Invoke(BuffId);
    }

    private void OnPress(SceneObject icon, bool pressed)
    {
        // Acts on the release, not the press, and only while the current touch is the right
        // button's -2.
        if (!pressed && WidgetEvents.CurrentTouchId == RightButton)
            onRightClick?.Invoke(BuffId);
    }
}
