/*
 * Lays out three framed pictures, two for creature cards and one for a rider, and leaves the
 * models to a CardsBoard on the page. Build only hands the board its widgets; the board fills them
 * when it starts. The buttons call ShowNext, Close and Open on that board. Check clicks through
 * the same buttons and looks at the first card and the count of live previews.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Models in windows: two creature cards and a rider, each filmed by a camera of its own onto clear ground.</summary>
public sealed class CardsPage : IGalleryPage
{
    private CardsBoard board = null!;

    public string Title => "Cards";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var stage = new SceneObject("Card light");
        new SceneObject("Light", stage) { LocalEulerAngles = new Vector3(35, -20, 0) }.AddComponent<Light>();
        parent.AddComponent<StageCurtain>().Stage = stage;

        board = parent.AddComponent<CardsBoard>();
        // The frames stand at x = -295, 0 and 295.
        for (var i = 0; i < 3; i++)
        {
            var frame = kit.Sprite(parent, "sheet_night", -295 + i * 295, 40, 280, 400, 1).Owner;
            kit.Sprite(frame, "glow", 0, 30, 240, 240, 2).Color = GallerySkin.Gold.WithAlpha(0.5f);
            var picture = kit.Add<TextureWidget>(frame, "Picture", 0, 48, 260, 260, 3);
            var name = kit.Label(frame, "", 0, -112, 260, 40, 26, GallerySkin.Cream);
            // The last frame belongs to the rider: the board has room for two cards, so it gets
            // neither a card widget nor a Next button.
            if (i == 2)
            {
                (board.Rider, name.Text) = (picture, "Rowan, riding");
                continue;
            }
            var card = board.Cards[i] = frame.AddComponent<EudemonObjWidget>();
            (card.m_texture, card.m_name) = (picture, name);
            // A for loop has one variable for all its rounds, so a lambda holding i would later
            // pass 3, which is outside the board's arrays.
            var place = i;
            kit.Button(frame, "Next " + (i + 1), 0, -158, 140, () => board.ShowNext(place), "button_calm");
        }
        kit.Button(parent, "Close all", -110, -236, 180, board.Close, "button_calm");
        kit.Button(parent, "Open all", 90, -236, 180, board.Open, "button_leaf");
    }

    public IEnumerable Check(GalleryUser user)
    {
        foreach (var step in GalleryUser.Wait(60))
            yield return step;
        var card = board.Cards[0];
        user.Expect(card.GetMode()!.ObjectModel!.isLoaded && card.m_texture!.Texture != null, "the first card should show its stray");
        var (preview, shown) = (card.GetMode(), card.m_modelid);
        foreach (var step in user.Click(user.Find<Button>("Next 1").Owner))
            yield return step;
        // The preview must be the same object as before the click while the model id differs, so a
        // card reuses its preview.
        user.Expect(card.GetMode() == preview && card.m_modelid != shown, "the next stray should take the place of the last");
        foreach (var step in user.Click(user.Find<Button>("Close all").Owner))
            yield return step;
        // The count takes in the rider's preview too, not just the cards'.
        user.Expect(ModelRTTMgr.instance.Count == 0 && card.m_texture!.Texture == null, "closing should end the previews");
    }
}
