/*
 * Opens the sample packages, then lets a simulated user go through the whole gallery, one frame
 * per step.
 */
using Sample.Gallery;

namespace Game.Tests;

public class GalleryTests
{
    [Fact]
    public void The_gallery_works_under_a_user_s_hands()
    {
        using var folders = new DataFolders();
        Folders.Packaged = SampleWorld.Folder + "/packaged";
        var packages = SamplePackages.Open();
        Assert.True(Host.StepUntil(() => packages.IsReady));
        var user = new GalleryUser(new GalleryScene());
        foreach (var _ in user.CheckAll())
            Host.Step();
        Assert.True(user.Complaints.Count == 0, string.Join("\n", user.Complaints));
        // Without this, a run that checked next to nothing would pass for lack of complaints.
        Assert.True(user.Checked > 20);
    }
}
