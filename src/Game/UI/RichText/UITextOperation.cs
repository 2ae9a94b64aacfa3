namespace Game;

/// <summary>Follows the pointer over a rich text: changes the cursor on links and passes clicks on them on.</summary>
public class UITextOperation
{
    private RenderStr? mRenderStr;
    private Widget? mUIWidget;
    private RenderStrTextComponent? mPreRSTC;

    public bool IsInit { get; set; }

    public bool mIsMouseOnHyperLink { get; private set; }

    public void Init(RenderStr layout, Widget widget)
    {
        (mRenderStr, mUIWidget) = (layout, widget);
        IsInit = true;
    }

    /// <summary>The text goes away or is used again.</summary>
    public void ReSet()
    {
        if (mIsMouseOnHyperLink)
            CursorMgr.instance.SetCurSor((int)Cursor_Type.Cursor_Type_None);
        (mIsMouseOnHyperLink, mPreRSTC, IsInit) = (false, null, false);
    }

    /// <summary>True when the pointer came onto a link or left it.</summary>
    public bool OnMouseMove()
    {
        var link = GetSelComponent();
        if (link != null == mIsMouseOnHyperLink)
            return false;
        mIsMouseOnHyperLink = link != null;
        CursorMgr.instance.SetCurSor((int)(link != null ? Cursor_Type.Cursor_Type_Link : Cursor_Type.Cursor_Type_None));
        if (link != null)
            mPreRSTC = link;
        else if (mPreRSTC != null)
            mPreRSTC.HyperLinkColor = Color.White;
        mUIWidget.Alive()?.Owner.SendMessage("OnHyperLinkStateChange", mIsMouseOnHyperLink);
        return true;
    }

    public void OnClick()
    {
        if (GetSelComponent() is { } link && mUIWidget.Alive() is { } widget)
            widget.Owner.SendMessage("OnClickHyperLink", link.HyperLinkData);
    }

    /// <param name="point">In the space of the label.</param>
    public RenderStrTextComponent? GetLinkTextComponent(Vector2 point) => mRenderStr?.GetLinkTextComponent(point);

    private RenderStrTextComponent? GetSelComponent()
    {
        if (!IsInit || mUIWidget.Alive() is not { } widget || WidgetEvents.HoveredObject != widget.Owner
            || WidgetEvents.CurrentCamera.Alive() is not { } camera)
            return null;
        var place = widget.Owner.InverseTransformPoint(camera.ScreenToWorld(new Vector3(Input.PointerPosition.x, Input.PointerPosition.y, 0)));
        return GetLinkTextComponent(new Vector2(place.x, place.y));
    }
}
