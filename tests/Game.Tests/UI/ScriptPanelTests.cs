/*
 * Checks the contract between panels and their Lua scripts: which hooks run, with which arguments
 * and in what order, and what is logged if a template does not match its script. A script of
 * recording hooks stands behind panel 201. The test shows and hides the panel, steps the host, and
 * reads the calls noted so far through Take, which also empties the list.
 */
namespace Game.Tests;

public class ScriptPanelTests
{
    /// <summary>
    /// Calls on ShopPanel, the view, are noted with "V" and those on ShopLogic with "M"; objects
    /// are written as "object" because their text would vary. PlayHideMovie returns 0.5, which
    /// delays the end of a hide.
    /// </summary>
    private const string Script = """
        local calls = {}
        local function record(table, hooks)
          _G[table] = {}
          for _, hook in ipairs(hooks) do
            _G[table][hook] = function(...)
              local values = {}
              for i = 1, select("#", ...) do
                local value = select(i, ...)
                values[i] = type(value) == "userdata" and "object" or tostring(value)
              end
              calls[#calls + 1] = (table == "ShopPanel" and "V " or "M ") .. hook .. "(" .. concat(values, ",") .. ")"
              if hook == "PlayHideMovie" then return 0.5 end
            end
          end
        end
        concat = table.concat
        record("ShopPanel", { "Init", "UpdateDeep", "Show", "Showed", "Hide", "Hided", "PlayShowMovie", "PlayHideMovie" })
        record("ShopLogic", { "Show", "Showed", "OnCreate", "OnCreated", "OnShow", "Hide", "OnHide" })
        function Take()
          local text = concat(calls, " ")
          calls = {}
          return text
        end
        """;

    [Fact]
    public void Hooks_run_in_their_order_from_the_first_show_to_the_end_of_a_hide()
    {
        using var client = new PanelClient((201, "ShopPanelShenHe\n  [UILuaView] mLogicDepth: 2\n  [DrawPanel]\n"));
        var lua = LuaScriptMgr.Instance.lua;
        lua.Run(Script);
        PanelClient.Ui.RegiestUI(201, "ShopLogic", EUIAnchor.eCenter, 0);

        client.Show(201, "a", 7);
        Assert.Equal(
            "M Show(a,7) M OnCreate(a,7) V Init(object) V UpdateDeep(2) V Show(a,7) M OnShow(a,7) V PlayShowMovie() V Showed(a,7) M OnCreated(a,7)",
            Take());
        // A second show skips what belongs to creation: no OnCreate, Init or UpdateDeep, and
        // Showed comes last in place of OnCreated.
        client.Show(201, "b");
        Assert.Equal("M Show(b) V Show(b) M OnShow(b) V PlayShowMovie() V Showed(b) M Showed(b)", Take());
        PanelClient.Ui.Hide(201);
        // At 60 frames a second, 25 steps are about 0.42 s, so the view has had Hided while the
        // logic still waits for OnHide.
        Host.Step(25);
        Assert.Equal("M Hide(4,false) V Hide() V PlayHideMovie() V Hided()", Take());
        Host.Step(10); // the half second that the script asked for is over
        Assert.Equal("M OnHide()", Take());

        // A script may find at the show that there is nothing to show.
        lua.SetFunction("leave", () => PanelClient.Ui.Hide(201));
        // The hide now runs in the middle of the show, and the panel must still end up inactive.
        lua.Run("ShopPanel.Show = leave");
        client.Show(201);
        client.Show(201);
        Host.Step(60);
        Assert.False(((UITemplateMediator)PanelClient.Ui.GetUIControl(201)!).m_view!.activeSelf);

        string Take() => (string)lua.Run("return Take()")[0]!;
    }

    [Fact]
    public void A_template_with_another_name_than_its_script_is_reported()
    {
        // The root object is called "Shop", which does not begin with the script's name
        // "ShopPanel".
        using var client = new PanelClient((201, "Shop\n  [UILuaView] mLogicDepth: 2\n  [DrawPanel]\n"));
        using var log = new CapturedLog();
        Util.luaPaths.Add(SampleWorld.House + "/sample/Scripts/");
        LuaScriptMgr.Instance.lua.Run("import 'GameInstance' import 'EUIAnchor' require('Library.Panel').define('ShopPanel', { id = 201, anchor = EUIAnchor.eCenter })");
        client.Show(201);
        Assert.Contains(log.Lines, static line => line.Contains("must begin with ShopPanel"));
    }
}
