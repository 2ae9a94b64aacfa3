-- What is new is shown one after the other, while the main interface stands: strays that have joined, functions that have opened, and
-- what the hero could do next.

local Goals = require "Features.Goals"

local Openings = {}

local OPENING, WAYS_TO_GROW = 1212, 244
local HAS_JOINED, IS_NEW = 502145, 503402
local HOW_IT_JOINED = 40000 -- as texts are numbered
local READING = 0.5 -- seconds in which a tap was still meant for the world

-- Kinds of strays that nobody has greeted yet.
local newcomers = {}

local panel
local isReady, isShowing = false, false
local arrive

local function showNext()
  if not isReady or isShowing then return end
  local stray, id = table.remove(newcomers, 1), 0
  if not stray then id = GameInstance.model.unLock:GetFirstUnLockShowID() end
  if not stray and id == 0 then
    arrive()
    return Goals.tell()
  end
  isShowing = true
  panel:open(id, stray)
end

-- The last one of them tells where they all are.
function Openings.greet(strays)
  for _, stray in ipairs(strays) do newcomers[#newcomers + 1] = stray end
  showNext()
end

function Openings.forget()
  newcomers = {}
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

  function panel:onShow(id, stray)
    self.opened, self.since = id, Clock.UnscaledNow
    self:find("Light"):SetActive(stray ~= nil)
    self:setText("Window/Ribbon/Title", text(stray and HAS_JOINED or IS_NEW))
    local row = stray and rowOf(GameInstance.confgis.cfgEudemonBaseMgr, stray) or GameInstance.model.unLock:GetUnLockConfig(id)
    self:part("Window/Icon", "Sprite").SpriteName = tostring(stray and row.icon_id or row.icon)
    self:setText("Window/Name", row.name)
    self:setText("Window/Words", not stray and row.description2 or row.id ~= 0 and text(stray + HOW_IT_JOINED) or "")
    self:find("Window/Hint"):SetActive(stray ~= nil and #newcomers == 0)
  end

  function panel:showMovie()
    return self:unfold("Window")
  end

  -- The next one opens a frame later, when this one has gone.
  function panel:onHide()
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
