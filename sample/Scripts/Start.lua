-- Brings the scripted features up. `Start.Init` runs on a worker while the client goes on with its own
-- boot, so it only loads modules: whatever touches panels, scene objects or packets waits for `start`. What a feature knows of
-- a keeper ends in `forget`. It may do without either.

Start = {}

local features = {
  "Features.LoadingScreens",
  "Features.Scenes",
  "Features.Downloads",
  "Features.Places",
  "Features.Connection",
  "Features.Announcement",
  "Features.Guides",
  "Features.Crossing",
  "Features.Accounts",
  "Features.SignIn",
  "Features.Goods",
  "Features.Bag",
  "Features.Purchase",
  "Features.Shop",
  "Features.Matches",
  "Features.Lanterns",
  "Features.Goals",
  "Features.Companion",
  "Features.People",
  "Features.Openings",
  "Features.Story",
  "Features.Settings",
  "Features.Portraits",
  "Features.MainInterface",
  "Features.NameBoards",
  "Features.Habits",
  "Features.Footsteps",
  "Features.Strays",
  "Features.StrayWindow",
  "Features.Company",
  "Features.Chases",
  "Features.Blows",
  "Features.Catches",
  "Features.CutScenes",
  "Features.Battles",
  "Features.Fighters",
  "Features.Lessons",
  "Features.BattleWindows",
}

local loaded = false
local waiting, started = {}, {}

function Start.Init(isRestart)
  for _, name in ipairs(features) do
    waiting[#waiting + 1] = require(name)
  end
  loaded = true
end

function Get_InitLuaResState()
  return loaded
end

function Start_InitLuaFacade()
  return #waiting
end

-- Called once a frame: one feature starts each time, so that the loading screen keeps moving.
function Get_InitLuaFacadeState()
  local feature = table.remove(waiting, 1)
  if feature and feature.start then feature.start() end
  started[#started + 1] = feature
  return #waiting == 0
end

-- The player has signed out, and somebody else may come. One feature that fails doesn't keep the login away.
function Start.forget()
  for _, feature in ipairs(started) do
    if feature.forget then
      local isDone, fault = xpcall(feature.forget, traceback)
      if not isDone then LuaConsole.LogError(fault) end
    end
  end
end

-- The main scene stands: the player signs in.
function Start_InitFacades_End()
  GameInstance.signals.commanUI.Show:Dispatch(EUIPanel.eLoginUI, {})
end
