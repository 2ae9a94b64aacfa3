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
        BuildTables();
        var user = new GalleryUser(new GalleryScene());
        foreach (var _ in user.CheckAll())
            Host.Step();
        Assert.True(user.Complaints.Count == 0, string.Join("\n", user.Complaints));
        Assert.True(user.Checked > 20);
    }

    private static void BuildTables()
    {
        var sample = Path.GetFullPath(Path.Combine(ColumnList.FindConfigFolder(), "../../../sample"));
        var output = new BuildOutput(Folders.Packaged);
        var errors = new List<string>();
        new TablesStep().Run(new BuildContext(sample, output, output, Catalog.Import([]), [], null, errors));
        Assert.Empty(errors);
        output.Commit();
    }
}
