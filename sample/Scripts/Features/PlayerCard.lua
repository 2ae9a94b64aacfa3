-- The card of the signed-in player, until there is a world to walk.

local Bag = require "Features.Bag"
local Shop = require "Features.Shop"

local PlayerCard = { server = "" }

local PANEL, CROSSING = 170, 1202

-- Strays to travel with; the same player always meets the same one.
local companions = { 300002, 300005, 300003, 300013, 300012 }

local function text(id, ...)
  return StringHelper.Format(StringHelper.GetCfgStringContent(id), { ... })
end

-- Loads both panels ahead, so that they open at once.
function PlayerCard.prepare()
  for _, panel in ipairs { PANEL, CROSSING } do ResourceManager.LoadResource("UIPanel", panel, nil) end
end

function PlayerCard.define()
  local card = Panel.define("PlayerCard", { id = PANEL, anchor = EUIAnchor.eCenter })
  PlayerCard.panel = card

  function card:onCreate()
    self:click("Card/Leave", function() GameInstance.net:ReturnLoginScene() end)
    self:click("Card/Bag", function() Bag.panel:open() end)
    self:click("Card/Market", function() Shop.panel:open(1) end)
  end

  -- The same painting as the card's, shown while the windows of the sign-in go and the card is still to come.
  local crossing = Panel.define("Crossing", { id = CROSSING, anchor = EUIAnchor.eCenter })
  PlayerCard.crossing = crossing

  function card:onShow()
    crossing:close()
    local hero = GameInstance.hero
    self:setText("Card/Name", hero.Name)
    self:setText("Card/Level", text(502121, hero.Level))
    self:setText("Card/Server", PlayerCard.server)
    local stray = companions[hero.ID % #companions + 1]
    self:showModel("Card/Companion", stray, GameInstance.confgis.cfgEudemonBaseMgr:GetConfig(stray).BoneEffect)
  end

  function card:onHide()
    self:hideModel()
  end
end

return PlayerCard
