-- Who is on the way, in the corner of the world.

local Bag = require "Features.Bag"
local Shop = require "Features.Shop"

local PlayerCard = {}

local PANEL, CROSSING = 170, 1202

local function text(id, ...)
  return StringHelper.Format(StringHelper.GetCfgStringContent(id), { ... })
end

-- Loads both panels ahead, so that they open at once.
function PlayerCard.prepare()
  for _, panel in ipairs { PANEL, CROSSING } do ResourceManager.LoadResource("UIPanel", panel, nil) end
end

function PlayerCard.define()
  local card = Panel.define("PlayerCard", { id = PANEL, anchor = EUIAnchor.eTop_Left })
  PlayerCard.panel = card

  function card:onCreate()
    self:click("Card/Leave", function() GameInstance.net:ReturnLoginScene() end)
    self:click("Card/Bag", function() Bag.panel:open() end)
    self:click("Card/Market", function() Shop.panel:open(1) end)
  end

  -- Shown while the windows of the sign-in go and the world is still to come.
  local crossing = Panel.define("Crossing", { id = CROSSING, anchor = EUIAnchor.eCenter })
  PlayerCard.crossing = crossing

  function card:onShow()
    crossing:close()
    local hero = GameInstance.hero
    self:setText("Card/Name", hero.Name)
    self:setText("Card/Level", text(502121, hero.Level))
  end
end

return PlayerCard
