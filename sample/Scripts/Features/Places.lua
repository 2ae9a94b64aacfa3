-- The places of the world: what is fetched before one shows, and how the hero arrives.

local PlayerCard = require "Features.PlayerCard"

local Places = {}

-- The look comes with the role's data.
local hero = { look = 0 }
Places.hero = hero

function hero:enter()
  local scene = GameInstance.scene
  local ground = scene.serverPostion
  ground.y = scene:GetExactHeightAt(ground.x, ground.z)
  self.body = self.body or QVObjectModel()
  self:tell("evtModelId", self.look, true, true, 0)
  self:tell("evtPosition", ground)
  self:tell("evtDirection", Vector3.New(0, 0, 0), true)
  self:tell("evtAttachMainCamera")
end

function hero:leave()
  if self.body then self:tell("evtDestroy") end
  self.body = nil
end

function hero:tell(event, ...)
  self.body:HandleEvent(EModelEvent[event], { ... })
end

-- The scene table names these modules.
local function place(module)
  _G[module] = {
    -- The role's data came before the first scene. Said now, and not earlier, it makes the client ask for the rest once.
    WaitingAndLoadRes = function()
      GameInstance.IsInitData = true
      return ResourceManager.AddResToList("Model", hero.look, nil)
    end,
    OnLoaded = function()
      hero:enter()
      PlayerCard.panel:open()
    end,
  }
end

place "SceneLanternwick"
place "SceneThistledown"
place "SceneLarkspur"

-- Behind the first window. Whoever leaves before the game has begun has no data to wait for.
SceneLogin = {
  WaitingAndLoadRes = function()
    GameInstance.IsInitData = true
    hero:leave()
  end,
}

function Places.start()
end

return Places
