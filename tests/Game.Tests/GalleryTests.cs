using Sample.Gallery;

namespace Game.Tests;

public class GalleryTests
{
    [Fact]
    public void The_gallery_works_under_a_user_s_hands()
    {
        using var folders = new DataFolders();
        var user = new GalleryUser(new GalleryScene());
        foreach (var _ in user.CheckAll())
            Host.Step();
        Assert.Empty(user.Complaints);
        Assert.True(user.Checked > 20);
    }
}
