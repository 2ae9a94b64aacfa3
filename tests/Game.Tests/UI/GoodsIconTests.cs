/*
 * Shows one item in a single goods icon under six kinds in turn and compares the visible sprites
 * after each. The kind is changed in the table row itself and the item number is assigned again,
 * so the icon has to read the row anew and clear the marks of the kind before.
 */
namespace Game.Tests;

public class GoodsIconTests
{
    [Fact]
    public void The_kind_of_an_item_gives_its_icon_stars_and_marks_also_when_the_icon_is_used_again()
    {
        const string sprites = "    sprites:\n      - name: \"0\"\n      - name: \"5301\"\n      - name: \"3021\"\n      - name: \"1201\"\n      - name: \"6001\"\n";
        using var client = new SampleClient(
            "UIAtlas\n  1001  Templates/Icons\n  1002  Templates/Icons\n", ("Templates/Icons.template", "Icons\n  [SpriteAtlas]\n" + sprites));
        GameInstance.confgis = new DBConfigManager();
        var item = new CfgSkillBook { id = 7, name = "Lantern", icon = 6001, tag = 5301 };
        GameInstance.confgis.cfgSkillBookMgr.ItemTable.Add(7, item);

        var goods = new SceneObject("Goods").AddComponent<QVGoods>();
        (goods.uiIcon, goods.uiTag, goods.uiReel, goods.uiCornerMark) = (Part("Icon"), Part("Tag"), Part("Reel"), Part("Corner"));
        goods.uiStars = new SceneObject("Stars", goods.Owner);
        for (var i = 1; i <= 5; i++)
            new SceneObject($"Star_{i}", goods.uiStars).AddComponent<Sprite>();

        // Kind 3 lights three stars and gives the other two the sprite "0". Later kinds must hide
        // the stars again, as their expected marks name none.
        foreach (var (sort, marks) in new[]
        {
            (3u, "Star_1 5301, Star_2 5301, Star_3 5301, Star_4 0, Star_5 0"), (50u, "Reel 5301"), (110u, "Tag 3021, Reel 5301"), (120u, "Tag 3021"),
            (2150u, "Tag 3021, Corner 1201"), (2250u, "Corner 1201"),
        })
        {
            item.star_rell_debris = sort;
            goods.ItemType = 7;
            Host.Step(20);
            // Inactive sprites are left out by false and empty ones by name. The rest come in the
            // order in which the parts were created below.
            var shown = goods.Owner.GetComponentsInChildren<Sprite>(false).Where(sprite => sprite != goods.uiIcon && sprite.SpriteName != "");
            Assert.Equal(marks, string.Join(", ", shown.Select(static sprite => $"{sprite.Owner.Name} {sprite.SpriteName}")));
            Assert.Equal("6001", goods.uiIcon!.SpriteName);
        }

        Sprite Part(string name) => new SceneObject(name, goods.Owner).AddComponent<Sprite>();
    }
}
