-- The places of the world: what is fetched before one shows, and how the hero arrives.

local Evening = require "Features.Evening"
local Goals = require "Features.Goals"
local MainInterface = require "Features.MainInterface"
local Scenes = require "Features.Scenes"
local Story = require "Features.Story"

local Places = {}

local LIGHTHOUSE = 136 -- as the table of functions has it

-- The hero shows by himself only while he is on screen, and the camera has yet to come to him.
local function arrive()
  local hero = GameInstance.hero
  -- A battle may have left all objects on show.
  QVScene.SetNoFilter(false)
  hero.visible = true
  hero:Appear()
  Scenes.followHero()
end

-- The lighthouse is dark until somebody lives there again, and until the hero has seen it lit.
local function lightLighthouse()
  Evening.arrive(GameInstance.model.unLock:IsUnLockWithData(LIGHTHOUSE) and not Goals.scene())
end

-- The scene table names these modules.
local function place(module)
  _G[module] = {
    -- The role's data came before the first scene. Said now, and not earlier, it makes the client ask for the rest once.
    WaitingAndLoadRes = function(_, id)
      GameInstance.IsInitData = true
      local models = ResourceManager.AddResToList("Model", GameInstance.hero.ModelId, nil)
      -- Whoever lives here is there when the curtain rises, and so are the gates.
      for _, person in each(GameInstance.confgis.cfgNpcBaseMgr.list) do
        if person.mapid == id then ResourceManager.AddResToList("Model", person.modelId, models) end
      end
      for _, gate in each(GameInstance.confgis.cfgLevelEntryMgr.ItemTable.Values) do
        if gate.SceneID == id then ResourceManager.AddResToList("Model", gate.ModeID, models) end
      end
      return models
    end,
    OnLoaded = function()
      -- He has signed out on the way; the login follows in a moment.
      if Scenes.isAt(Scenes.LOGIN) then return end
      arrive()
      lightLighthouse()
      if not Story.begin() then MainInterface.panel:open() end
    end,
    OnLeaveScene = function() MainInterface.panel:close() end,
  }
end

place "SceneLanternwick"
place "SceneThistledown"
place "SceneLarkspur"

return Places
