-- The places of the world: what is fetched before one shows, and how the hero arrives.

local MainInterface = require "Features.MainInterface"
local Scenes = require "Features.Scenes"
local Story = require "Features.Story"

local Places = {}

-- The hero shows by himself only while he is on screen, and the camera has yet to come to him.
local function arrive()
  local hero = GameInstance.hero
  -- A battle may have left all objects on show.
  QVScene.SetNoFilter(false)
  hero.visible = true
  hero:Appear()
  Scenes.followHero()
end

-- The scene table names these modules.
local function place(module)
  _G[module] = {
    -- The role's data came before the first scene. Said now, and not earlier, it makes the client ask for the rest once.
    WaitingAndLoadRes = function()
      GameInstance.IsInitData = true
      return ResourceManager.AddResToList("Model", GameInstance.hero.ModelId, nil)
    end,
    OnLoaded = function()
      arrive()
      if not Story.begin() then MainInterface.panel:open() end
    end,
    OnLeaveScene = function() MainInterface.panel:close() end,
  }
end

place "SceneLanternwick"
place "SceneThistledown"
place "SceneLarkspur"

function Places.start()
end

return Places
