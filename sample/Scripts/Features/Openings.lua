-- Functions of the game that have opened are shown one after the other, while the main interface stands.

local Openings = {}

local OPENING, WAYS_TO_GROW = 1212, 244

local panel
local isReady, isShowing = false, false

local function showNext()
  local id = GameInstance.model.unLock:GetFirstUnLockShowID()
  if not isReady or isShowing or id == 0 then return end
  isShowing = true
  panel:open(id)
end

function Openings.begin()
  isReady = true
  showNext()
end

function Openings.rest()
  isReady = false
end

function Openings.start()
  panel = Panel.define("Opening", { id = OPENING, anchor = EUIAnchor.eCenter })

  function panel:onCreate()
    self:click("Shield", self.close)
  end

  function panel:onShow(id)
    self.opened = id
    local row = GameInstance.model.unLock:GetUnLockConfig(id)
    self:part("Window/Icon", "Sprite").SpriteName = tostring(row.icon)
    self:setText("Window/Name", row.name)
    self:setText("Window/Words", row.description2)
  end

  function panel:showMovie()
    return self:unfold("Window")
  end

  -- The next one opens a frame later, when this one has gone.
  function panel:onHide()
    GameInstance.signals.unLock.CompleteUnLockEffect:Dispatch(self.opened)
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
