-- What is new is shown one after the other, while the main interface stands: strays that have joined, functions that have opened, the
-- end of the road, and what the hero could do next.

local Goals = require "Features.Goals"

local Openings = {}

local OPENING, WAYS_TO_GROW = 1212, 244
local HAS_JOINED, IS_NEW = 502145, 503402
local AT_HOME, LIVES_HERE, THANKS = 508152, 508153, 508154
local HOW_IT_JOINED = 40000 -- as texts are numbered
local READING = 0.5 -- seconds in which a tap was still meant for the world

-- What nobody has looked at yet: title, model, name and words, and whether it tells where the strays are to be found.
local cards = {}

local panel
local isReady, isShowing = false, false
local arrive

local function showNext()
  if not isReady or isShowing then return end
  local card, id = table.remove(cards, 1), 0
  if not card then id = GameInstance.model.unLock:GetFirstUnLockShowID() end
  if not card and id == 0 then
    arrive()
    return Goals.tell()
  end
  isShowing = true
  panel:open(id, card)
end

function Openings.greet(strays)
  for _, stray in ipairs(strays) do
    local row = rowOf(GameInstance.confgis.cfgEudemonBaseMgr, stray)
    cards[#cards + 1] = { title = HAS_JOINED, model = row.lookface_id, name = row.name, words = row.id ~= 0 and text(stray + HOW_IT_JOINED) or "" }
  end
  if #strays > 0 then cards[#cards].isLast = true end
  showNext()
end

-- The end of the road. Whoever has walked it with the hero may have yet to arrive, and is looked for when this shows.
function Openings.comeHome()
  cards[#cards + 1] = { title = AT_HOME, name = text(LIVES_HERE, GameInstance.hero.Name), words = text(THANKS) }
  showNext()
end

-- Nothing else should be told meanwhile.
function Openings.isBusy()
  return isShowing or #cards > 0
end

function Openings.forget()
  cards = {}
end

-- Where he is can be told when nothing lies over it any more.
function Openings.begin(tellPlace)
  isReady, arrive = true, tellPlace
  showNext()
end

function Openings.rest()
  isReady = false
end

function Openings.start()
  panel = Panel.define("Opening", { id = OPENING, anchor = EUIAnchor.eCenter })

  function panel:onCreate()
    self:click("Shield", function()
      if Clock.UnscaledNow - self.since >= READING then self:close() end
    end)
  end

  function panel:onShow(id, card)
    -- A window that took its place gives it back without a card. That one is done with; the next may be there already.
    if not id then
      if not isShowing then self:close() end
      return
    end
    self.opened, self.since = id, Clock.UnscaledNow
    for _, part in ipairs { "Light", "Window/Model" } do self:find(part):SetActive(card ~= nil) end
    self:find("Window/Icon"):SetActive(card == nil)
    self:find("Window/Hint"):SetActive(card ~= nil and card.isLast == true)
    if card then
      local companion = GameInstance.objectManager:GetObject(GameInstance.hero.idFollowEudemon)
      local model = card.model or companion and companion.ModelId or 0
      if model ~= 0 then self:showModel("Window/Model", model) end
    else
      local row = GameInstance.model.unLock:GetUnLockConfig(id)
      card = { title = IS_NEW, name = row.name, words = row.description2 }
      self:part("Window/Icon", "Sprite").SpriteName = tostring(row.icon)
    end
    self:setText("Window/Ribbon/Title", text(card.title))
    self:setText("Window/Name", card.name)
    self:setText("Window/Words", card.words)
  end

  function panel:showMovie()
    return self:unfold("Window")
  end

  -- The next one opens a frame later, when this one has gone.
  function panel:onHide()
    if not isShowing then return end
    if self.opened ~= 0 then GameInstance.signals.unLock.CompleteUnLockEffect:Dispatch(self.opened) end
    Frames.add(self, function()
      Frames.remove(self)
      isShowing = false
      showNext()
    end)
  end

  GameInstance.signals.unLock.AddUnLockShow:AddListener(showNext)

  local ways = Panel.define("WaysToGrow", { id = WAYS_TO_GROW, anchor = EUIAnchor.eCenter })

  function ways:onCreate()
    self:click("Window/Close", self.close)
  end

  function ways:showMovie()
    return self:unfold("Window")
  end
end

return Openings
