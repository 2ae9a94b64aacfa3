/*
 * Plays a cut scene on a stage whose package is already loaded, and checks that finishing it early
 * keeps the stage from opening afterwards.
 */
namespace Game.Tests;

public sealed class CutSceneStageTests : IDisposable
{
    private readonly SampleClient client = new("Scene\n  70  Templates/stage\n", ("Templates/stage.scene", "Stage\n"));

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cut_scene_that_ends_while_its_stage_loads_leaves_the_world_alone(bool endsEarly)
    {
        client.Load(ResourceScene.ResTypeName, 70);
        CutSceneMgr.instance.finishCutSceneCall = null;
        CutSceneMgr.instance.addCutScene(70);
        // One frame starts the change of scene without completing it, so finishCutScene strikes in
        // between.
        Host.Step();
        if (endsEarly)
            CutSceneMgr.instance.finishCutScene();
        Host.Step(60);
        Assert.Equal(endsEarly, SceneObject.FindActive("Stage") is null);
    }
}
