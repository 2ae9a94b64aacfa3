namespace Sample.Gallery;

/// <summary>A cell with a line of text, lit while it is selected.</summary>
public sealed class GalleryRow : QVGridItemRender
{
    public override void SetData(object? data)
    {
        base.SetData(data);
        GetComponent<Widget>()!.Owner.GetComponentInChildren<Label>()!.Text = (string)data!;
    }

    public override void Breath() => GetComponent<Widget>()!.Color = Selected ? GallerySkin.Gold : Color.White;
}
