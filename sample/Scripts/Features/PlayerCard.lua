-- The card of the signed-in player, until there is a world to walk.

local PlayerCard = { server = "" }

local PANEL = 170
local WIDGETS = 8 -- the layer that the interface's camera draws

-- Strays to travel with; the same player always meets the same one.
local companions = { "Lanternfox", "Mosskin", "Puddlet", "Duskit", "Hoarhare" }

local function text(id, ...)
  return StringHelper.Format(StringHelper.GetCfgStringContent(id), { ... })
end

function PlayerCard.define()
  local card = Panel.define("PlayerCard", { id = PANEL, anchor = EUIAnchor.eCenter })
  PlayerCard.panel = card

  function card:onCreate()
    self:click("Card/Leave", function() GameInstance.net:ReturnLoginScene() end)
  end

  function card:onShow()
    local hero = GameInstance.hero
    self:setText("Card/Name", hero.Name)
    self:setText("Card/Level", text(502121, hero.Level))
    self:setText("Card/Server", PlayerCard.server)
    local chosen = companions[hero.ID % #companions + 1]
    for _, name in ipairs(companions) do
      self:find("Card/Companion/" .. name):SetActive(name == chosen)
    end
  end
end

return PlayerCard
