/*
 * Puts each developer component into a scene backed by the sample world's packages and works it as
 * a person would, by clicks at screen positions or through its button. Host steps then run until
 * the resource, table or label has arrived. The input source is static and would outlast a test,
 * so Dispose clears it.
 */
namespace Game.Tests;

/// <summary>The components by which developers try resources out, on the sample world.</summary>
public sealed class ResourceCheckTests : IDisposable
{
    private readonly DataFolders folders = new();
    private readonly CapturedLog log = new();
    private readonly ScriptedInput input = new();

    public ResourceCheckTests()
    {
        Folders.Packaged = SampleWorld.Folder + "/packaged";
        Input.Source = input;
    }

    public void Dispose()
    {
        Input.Source = null;
        log.Dispose();
        folders.Dispose();
    }

    [Fact]
    public void The_grid_of_buttons_loads_walking_grids_and_the_tables()
    {
        Make<QVResourceBaseTest>();
        Assert.True(Host.StepUntil(static () => SceneObject.FindActive("m0")?.GetComponentInChildren<Renderer>() != null));
        Click(50, 50);
        Assert.True(Host.StepUntil(static () => ResourceManager.GetAllResourceByType(ResourceSerializeFile.ResTypeName)!.Values.All(static grid => grid.res != null)));
        Click(350, 50);
        // While confgis is null the comparison is false and the wait goes on. The log lines are
        // joined after the wait, so a failure shows what was logged during it.
        Assert.True(Host.StepUntil(static () => GameInstance.confgis?.cfgEudemonBaseMgr.ItemTable.Count > 0), string.Join('\n', log.Lines));
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void A_listed_resource_is_made_straight_from_its_packages_and_they_are_timed()
    {
        var check = Make<ABTest>();
        (check.mPopupList, check.mInput, check.mSureBtn) = (Make<PopupList>(), Make<InputField>(), Make<Button>());
        (check.mShareTimeLbl, check.mLoadTimeLbl, check.mInitTimeLbl) = (Make<Label>(), Make<Label>(), Make<Label>());
        Assert.True(Host.StepUntil(() => check.mPopupList.Items.Contains(ResourceModel.ResTypeName)));
        (check.mPopupList.Value, check.mInput.Text) = (ResourceModel.ResTypeName, "300001");
        check.mSureBtn.Clicked!();
        // The other two labels must be filled by the time the init label is; each has to contain
        // something like ]12ms 3.5kb.
        Assert.True(Host.StepUntil(() => check.mInitTimeLbl.Text != ""));
        Assert.NotNull(SceneObject.FindActive<SkinnedRenderer>());
        Assert.All([check.mShareTimeLbl, check.mLoadTimeLbl], static label => Assert.Matches(@"\][0-9]+ms +[0-9.]+kb", label.Text));
    }

    [Fact]
    public void One_picture_lights_the_scene()
    {
        var picture = Make<LightTest>().texture1 = Texture.White;
        Click(20, 12);
        Assert.Same(picture, Assert.Single(LightMap.Scene).Color);
    }

    private static T Make<T>() where T : Component, new() => new SceneObject(typeof(T).Name).AddComponent<T>();

    /// <summary>In pixels from the top left.</summary>
    private void Click(float x, float y)
    {
        // The pointer counts y from the bottom, so 12 from the top becomes Screen.Height - 12.
        // Press and release get a frame each, so that a component sees both.
        input.Pointer = new Vector2(x, Screen.Height - y);
        input.Press();
        Host.Step();
        input.Release();
        Host.Step();
    }
}
