/*
 * Guards against garbage in idle frames: with a panel open and a virtual list of 100 items whose
 * cells run a Lua function, the per-frame work of host, UI, audio and downloads may not allocate.
 */
namespace Game.Tests;

public class SteadyFrameTests
{
    [Fact]
    public void Open_panels_and_lists_of_scripted_cells_allocate_nothing_while_nothing_happens()
    {
        using var client = new PanelClient((201, "Window\n  [UIBaseView] isBackground: yes\n  [DrawPanel]\n"));
        client.Register(201);
        client.Show(201);
        var (grid, _) = ListTests.Build(isVirtual: true);
        LuaScriptMgr.Instance.lua.Run("Row = {} function Row.Breath(cell) end", "test");
        grid.itemRenderObj = new SceneObject("Row");
        grid.itemRenderObj.AddComponent<QVLuaGridItemRender>().componentFileName = "Row";
        grid.SetDataProvider(ListTests.Items(100));

        // These frames let one-time allocations, such as building the cells, happen before the
        // measurement.
        Step(30);
        Assert.Equal(0, Allocations.Of(() => Step(100)));

        static void Step(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                Host.Step();
                PanelClient.Ui.Breathe();
                GameInstance.audioMgr.Breathe();
                DownloadManager.Update();
            }
        }
    }
}
