using Sample.Builder;
using Sample.Gallery;
using Tools.Tables;

namespace Game.Tests;

public class GalleryTests
{
    [Fact]
    public void The_gallery_works_under_a_user_s_hands()
    {
        using var folders = new DataFolders();
        BuildPackages();
        var packages = SamplePackages.Open();
        Assert.True(Host.StepUntil(() => packages.IsReady));
        var user = new GalleryUser(new GalleryScene());
        foreach (var _ in user.CheckAll())
            Host.Step();
        Assert.True(user.Complaints.Count == 0, string.Join("\n", user.Complaints));
        Assert.True(user.Checked > 20);
    }

    private static void BuildPackages()
    {
        var sample = Path.GetFullPath(Path.Combine(ColumnList.FindConfigFolder(), "../../../sample"));
        var catalog = Catalog.Import([], null, [new MaterialMaker(), new GalleryStage.Chosen(new BeingMaker(), "Rowan", "Goat", "Lanternfox", "Puddlet", "Rillotter")]);
        var list = ResourceList.Parse("cards", CardsPage.Resources, catalog);
        var output = new BuildOutput(Folders.Packaged);
        new ListWriter(new PackagePlan(catalog, list), list, output, output, isWhole: true).Write();
        var errors = new List<string>([.. catalog.Errors, .. list.Errors]);
        new TablesStep().Run(new BuildContext(sample, output, output, catalog, [], null, errors));
        Assert.Empty(errors);
        output.Commit();
    }
}
