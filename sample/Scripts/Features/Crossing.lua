-- Shown while the windows of the sign-in go and the world is still to come.

local Crossing = {}

local PANEL, MAIN_INTERFACE, STORY = 1202, 170, 1211

-- Loads this and what follows it ahead, so that they open at once.
function Crossing.prepare()
  for _, panel in ipairs { PANEL, MAIN_INTERFACE, STORY } do ResourceManager.LoadResource("UIPanel", panel, nil) end
end

function Crossing.start()
  Crossing.panel = Panel.define("Crossing", { id = PANEL, anchor = EUIAnchor.eCenter })
  -- The loading screen lies over it by then. Later it would show once more, under what belongs to the world.
  GameInstance.signals.scene.startSwitch:AddListener(function() Crossing.panel:close() end)
end

return Crossing
