using System.Collections;

namespace Sample.Gallery;

/// <summary>The creatures of the sample world as its tables describe them.</summary>
public sealed class StraysPage : IGalleryPage
{
    public string Title => "Strays";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        var tables = new SampleTables();
        var card = new StrayCard(parent, kit, tables);
        var rows = tables.Design.cfgEudemonBaseMgr.ItemTable.Values;
        kit.Sprite(parent, "field", -330, 0, 212, 560);
        var pitch = Math.Min(36, 548 / rows.Count);
        for (var i = 0; i < rows.Count; i++)
        {
            var stray = rows[i];
            var row = kit.Sprite(parent, "row", -330, 254 - i * pitch, 192, pitch - 4, 1);
            row.Owner.Name = tables.Say(stray.name);
            kit.Label(row.Owner, row.Owner.Name, 0, 0, 180, 26, 19, GallerySkin.Ink);
            WidgetCollider.Add(row.Owner);
            row.Owner.AddComponent<Button>().Clicked = () => card.Show(stray);
        }
        card.Show(rows[0]);
    }

    public IEnumerable Check(GalleryUser user)
    {
        foreach (var step in user.Click(user.Find<Button>("Drowsel").Owner))
            yield return step;
        var line = user.Find<Label>("Greeting");
        user.Expect(user.Find<Label>("Name").Text == "Drowsel", "the card should show the chosen stray");
        user.Expect(line.Text == "A wild Drowsel! Who will meet it?", $"the English table should greet it, not '{line.Text}'");
        foreach (var step in user.Click(user.Find<Button>("中文").Owner))
            yield return step;
        user.Expect(line.Text == "野生的瞌睡鼠！谁去会会它？", $"the Chinese table should greet it, not '{line.Text}'");
    }
}
