namespace Sample.Gallery;

/// <summary>Makes dressed widgets in one line each. Places are those of the middle, sizes in design units.</summary>
public sealed class WidgetKit(SpriteAtlas atlas)
{
    public SpriteAtlas Atlas { get; } = atlas;

    public T Add<T>(SceneObject parent, string name, float x, float y, int width, int height, int depth = 0) where T : Widget, new()
    {
        var holder = new SceneObject(name, parent) { LocalPosition = new Vector3(x, y, 0) };
        var widget = holder.AddComponent<T>();
        widget.SetSize(width, height);
        widget.Depth = depth;
        return widget;
    }

    public Sprite Sprite(SceneObject parent, string sprite, float x, float y, int width, int height, int depth = 0)
    {
        var widget = Add<Sprite>(parent, sprite, x, y, width, height, depth);
        (widget.Atlas, widget.SpriteName, widget.Kind) = (Atlas, sprite, SpriteKind.Sliced);
        return widget;
    }

    public Label Label(SceneObject parent, string text, float x, float y, int width, int height, int size, Color color, int depth = 3)
    {
        var label = Add<UILabel>(parent, "Label", x, y, width, height, depth);
        (label.FontSize, label.Color, label.Text) = (size, color, text);
        return label;
    }

    public Button Button(SceneObject parent, string text, float x, float y, int width, Action clicked, string look = "button")
    {
        var sprite = Sprite(parent, look, x, y, width, 44, 1);
        sprite.Owner.Name = text;
        WidgetCollider.Add(sprite.Owner);
        var label = Label(sprite.Owner, text, 0, 2, width - 20, 30, 20, Color.White);
        (label.Effect, label.EffectDistance, label.FontStyle) = (LabelEffect.Shadow, new Vector2(0, 1.5f), FontStyle.Bold);
        var button = sprite.Owner.AddComponent<Button>();
        button.Clicked = clicked;
        return button;
    }

    public Toggle Toggle(SceneObject parent, string text, float x, float y, int group = 0)
    {
        var box = Sprite(parent, group == 0 ? "box" : "ring", x, y, 30, 30, 1);
        box.Owner.Name = text;
        var mark = Sprite(box.Owner, group == 0 ? "check" : "dot", 0, 0, 30, 30, 2);
        var label = Label(box.Owner, text, 90, 0, 140, 30, 19, GallerySkin.Ink);
        label.Alignment = TextAlignment.Left;
        WidgetCollider.Add(box.Owner);
        var toggle = box.Owner.AddComponent<Toggle>();
        (toggle.ActiveWidget, toggle.Group) = (mark, group);
        mark.Alpha = 0;
        return toggle;
    }

    public Slider Slider(SceneObject parent, float x, float y, int width)
    {
        var track = Sprite(parent, "track", x, y, width, 14, 1);
        track.Owner.Name = "Slider";
        var fill = Sprite(track.Owner, "fill", -width / 2f, 0, width, 14, 2);
        fill.Pivot = Pivot.Left;
        fill.Owner.LocalPosition = new Vector3(-width / 2f, 0, 0);
        var thumb = Sprite(track.Owner, "thumb", 0, 0, 28, 28, 3);
        var collider = track.Owner.AddComponent<BoxCollider>();
        collider.Size = new Vector3(width + 20, 34, 0);
        var slider = track.Owner.AddComponent<Slider>();
        (slider.Foreground, slider.Background, slider.Thumb) = (fill, track, thumb.Owner);
        return slider;
    }

    public InputField Field(SceneObject parent, string hint, float x, float y, int width, InputType type = InputType.Standard)
    {
        var back = Sprite(parent, "field", x, y, width, 42, 1);
        back.Owner.Name = hint;
        var label = Label(back.Owner, hint, 0, 0, width - 26, 28, 20, GallerySkin.Ink);
        label.Alignment = TextAlignment.Left;
        WidgetCollider.Add(back.Owner);
        var field = back.Owner.AddComponent<InputField>();
        field.InputType = type;
        return field;
    }
}
