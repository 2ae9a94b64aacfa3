-- Shown while the windows of the sign-in go and the world is still to come.

local Scenes = require "Features.Scenes"

local Crossing = {}

local PANEL, MAIN_INTERFACE, STORY = 1202, 170, 1211
local GAME_SERVER = 2 -- as the client numbers its servers

-- Loads this and what follows it ahead, so that they open at once.
function Crossing.prepare()
  for _, panel in ipairs { PANEL, MAIN_INTERFACE, STORY } do ResourceManager.LoadResource("UIPanel", panel, nil) end
end

-- It takes every click, so it must not outlast the line on which the world was to come.
local function watchLine(panel)
  if GameInstance.net.curServerConnType:ToInt() == GAME_SERVER then return end
  panel:close()
  -- With the world on its way, the box about the line leads back.
  if Scenes.isAt(Scenes.LOGIN) then GameInstance.signals.commanUI.Show:Dispatch(EUIPanel.eLoginUI, {}) end
end

function Crossing.start()
  Crossing.panel = Panel.define("Crossing", { id = PANEL, anchor = EUIAnchor.eCenter })
  function Crossing.panel:onShow() Frames.add(self, watchLine) end
  function Crossing.panel:onHide() Frames.remove(self) end
  -- The loading screen lies over it by then. Later it would show once more, under what belongs to the world.
  GameInstance.signals.scene.startSwitch:AddListener(function() Crossing.panel:close() end)
end

return Crossing
