-- What stays on the screen in the world.

local Bag = require "Features.Bag"
local Companion = require "Features.Companion"
local Goals = require "Features.Goals"
local Openings = require "Features.Openings"
local Portraits = require "Features.Portraits"
local Scenes = require "Features.Scenes"
local Settings = require "Features.Settings"
local Steering = require "Features.Steering"

local MainInterface = {}

local PANEL = 170
local BAG, PORTRAITS = 133, 134 -- as the table of functions has them
local ABOUT = { [1010600] = 508021, [1010700] = 508022, [1010750] = 508023 } -- what each place is like
local TALLEST = 105 -- centimetres; a larger companion makes itself small, so that it doesn't hide the hero

-- Which way each part goes when the screen is larger than the design: right and up.
local edges = { Keeper = { -1, 1 }, Place = { 0, 1 }, Ways = { 1, 1 }, Steering = { -1, -1 } }

-- Opens a window, or says what it takes until its function is open.
local function enter(id, open)
  if GameInstance.model.unLock:IsUnLockWithData(id) then
    open()
  else
    GameInstance.signals.unLock.ShowLockTip:Dispatch(id)
  end
end

-- Answers stand where the stick is.
function MainInterface.showStick(isShown)
  local panel = MainInterface.panel
  if panel.object then panel:find("Steering"):SetActive(isShown) end
end

-- Somebody clicks the ground long after he has arrived and still has no interface. In the ring there is none.
function GlobalFunction_ShowMainUIAgain()
  if Scenes.isAt(Scenes.WORLD) then MainInterface.panel:open() end
end

local place -- where he is
local seen = {} -- places

function MainInterface.forget()
  place, seen = nil, {}
end

function MainInterface.start()
  Steering.start()
  local panel = Panel.define("MainInterface", { id = PANEL, anchor = EUIAnchor.eCenter })
  MainInterface.panel = panel
  local hero = GameInstance.hero

  function panel:onCreate()
    if GameInstance.cfgFile.IsShowButton then
      GameInstance.mgrs.logicApp.UIRoot:Find("BottomRight/Frame Rate"):SetActive(true)
    end
    self:click("Ways/Bag", function() enter(BAG, function() Bag.panel:open() end) end)
    self:click("Place/Goal", Goals.lead)
    for _, part in ipairs { "Keeper/Companion", "Keeper/Companion/Plate" } do
      self:click(part, function() require("Features.Company").show() end)
    end
    self:click("Keeper/Portrait", function() enter(PORTRAITS, Portraits.open) end)
    GameInstance.signals.unLock.AddUnLockShow:AddListener(function() self:showWays() end)
    self:click("Ways/Settings", function() Settings.panel:open() end)
    self:part("Arrival", "AlphaTween").Finished = function()
      if WidgetEvents.IsReachable(self:find("Steering")) then Goals.goOn() end
    end
    self.homes = {}
    for part in pairs(edges) do self.homes[part] = self:find(part).LocalPosition end
    local function changed()
      self:showKeeper()
      self:showGoal() -- who has bought something may be ready for what is next
    end
    for _, key in ipairs { EAttrObjects.Name, EAttrObjects.Level, EAttrObjects.GameMoney, EAttrObjects.HeadIcon, EAttrObjects.HeadFrameIcon } do
      hero:AddAttrListener(key, changed)
    end
  end

  function panel:onPlace()
    local right, up = GameInstance.Adapt.UI_Width / 2 - 569, GameInstance.Adapt.UI_Height / 2 - 320
    for part, side in pairs(edges) do
      local home = self.homes[part]
      self:find(part).LocalPosition = Vector3.New(home.x + side[1] * right, home.y + side[2] * up, 0)
    end
  end

  function panel:onShow()
    Steering.begin(self:find("Steering"))
    self:showKeeper()
    self:showWays()
    self:setText("Place/Name", GameInstance.confgis.cfgSceneInfoMgr:GetConfig(GameInstance.scene.sceneId).name)
    self.companion = nil
    Frames.add(self, self.showCompanion)
  end

  -- Only to those who come from elsewhere, not from a battle or a window; the ring itself is no place.
  function panel:announcePlace()
    local scene = GameInstance.scene.sceneId
    if scene == place or not ABOUT[scene] then return end
    place = scene
    -- A place that he knows is only on his way.
    if not seen[place] then Goals.lookRound() end
    seen[place] = true
    self:setText("Arrival/Name", GameInstance.confgis.cfgSceneInfoMgr:GetConfig(place).name)
    self:setText("Arrival/Words", text(ABOUT[place]))
    self:find("Arrival"):SetActive(true)
    local fading = self:part("Arrival", "AlphaTween")
    fading:ResetToBeginning()
    fading:PlayForward()
  end

  function panel:onShown()
    Openings.begin(function() self:announcePlace() end)
  end

  function panel:onHide()
    Goals.stay()
    Openings.rest()
    Steering.stop()
    Frames.remove(self)
  end

  function panel:showWays()
    self:part("Ways/Bag", "Sprite").Gray = not GameInstance.model.unLock:IsUnLockWithData(BAG)
  end

  -- At the end of the road the plate has only the place's name.
  function panel:showGoal()
    local goal = Goals.text()
    self:find("Place/Goal"):SetActive(goal ~= nil)
    self:find("Place/Band"):SetActive(goal == nil)
    if goal then self:setText("Place/Goal/Words", goal) end
  end

  function panel:showKeeper()
    self:setText("Keeper/Name", hero.Name)
    self:setText("Keeper/Level", text(502121, hero.Level))
    self:setText("Keeper/Money", tostring(hero.GameMoney))
    self:part("Keeper/Portrait", "Sprite").SpriteName = GetPlayerHead(hero.HeadIcon)
    local frame = GameInstance.confgis.cfgHeadFrameIconMgr:GetConfig(hero.HeadFrameIcon)
    self:part("Keeper/Portrait/Frame", "Sprite").SpriteName = frame and tostring(frame.icon_id) or "0"
  end

  -- The companion comes with the people of a place, whenever that is; the bag was there before.
  function panel:showCompanion()
    local id = hero.idFollowEudemon
    if id == self.companion then return end
    self.companion = id
    self:showGoal()
    local stray = GameInstance.objectManager:GetObject(id)
    Companion.rejoin()
    local row = stray and GameInstance.confgis.cfgEudemonBaseMgr:GetConfig(stray.ModelId)
    self:find("Keeper/Companion"):SetActive(row ~= nil)
    if not row then return end
    stray.Scale = math.min(1, TALLEST / row.height)
    self:part("Keeper/Companion", "Sprite").SpriteName = tostring(row.icon_id)
    self:setText("Keeper/Companion/Name", stray.Name)
  end
end

return MainInterface
