-- The stall of the ten lanterns. Its keeper opens a window for one kind, and one leaves it as one leaves any window. The
-- client's other window lets one choose on a stage in the town, which is loaded anew behind it.

local LanternPrizes = require "Features.LanternPrizes"
local Strays = require "Features.Strays"

local Lanterns = {}

local DRAW = 1708
local FUNCTION = 135 -- as the table of functions has it
local LANTERNS, STAGE, MAIN_INTERFACE = EUIPanel.eLuckyDraw, EUIPanel.eLuckyDrawSelect, 170
local STRAYS = 101 -- the shelf with those who sleep in the lanterns
local TIBB = 210007
local STAYS = 5 -- seconds that a stray shows itself

-- The stage stands in the town. The camera's places are told from a point before it.
local POINT, PERFORMER = Vector3.New(60.09, 0, 57.2), Vector3.New(60.5, 0.24, 52)
local VIEW, TILT = Vector3.New(0.41, 1.9, 1.35), Vector3.New(6, 180, 0)
local ARRIVES = 1000004 -- an effect
local PERFORMER_ID = 350001

local stall -- what the camera hangs under while it looks at the stage
local strays = {}

local function draw()
  return GameInstance.model.luckyDraw
end

local function anyStray()
  if #strays == 0 then
    for _, inside in each(GameInstance.confgis.cfgGoodsMgr:GetGroup(STRAYS)) do strays[#strays + 1] = inside.param end
  end
  return strays[math.random(#strays)]
end

local isTownHidden = false

local function showTown(isVisible)
  isTownHidden = not isVisible
  GameInstance.objectManager:SetAllObjectActive(isVisible)
  GameInstance.hero.visible = isVisible
end

-- ---- the stage ----

-- Small ones grow for the occasion, but those that are as light as air would leave the picture.
local function perform(player, stray)
  local row = Strays.row(stray)
  player.ModelId = stray
  player.Scale = (row.height >= 80 or row.weight <= 10) and 1.2 or 2
end

local function enterStage()
  if stall then return end
  local camera, hero = GameInstance.mgrs.qvCamera, GameInstance.hero
  -- Closing the stage loads the town anew, and the hero stands where he stood.
  GameInstance.scene.serverPostion = hero.Position
  GameInstance.signals.commanUI.Hide:Dispatch(MAIN_INTERFACE)
  showTown(false)

  camera:Detach()
  camera.IsAutoCorrectViewportPos = false
  local rig = camera.mainTransform
  stall = SceneObject("LanternStall", rig.Parent)
  stall.Position = POINT
  rig:SetParent(stall, false)
  rig.LocalPosition, rig.LocalEulerAngles = VIEW, TILT

  local player = Character.Create(PERFORMER_ID)
  player.Position = PERFORMER
  perform(player, anyStray())
  player:Appear()
  draw().player = player
end

local function leave()
  GameInstance.signals.commanUI.Hide:Dispatch(LANTERNS)
  if not stall then return end
  GameInstance.signals.commanUI.Hide:Dispatch(STAGE)
  draw().player:DisAppear()
  draw().player, draw().drawType = nil, LuckyDrawType.kNotType
  local camera = GameInstance.mgrs.qvCamera
  TweenHelper.DOKill(camera.mainTransform, false)
  camera:Detach()
  camera.IsAutoCorrectViewportPos = true
  stall:Destroy()
  stall = nil
end

-- ---- the window ----

local window, shown, turn

local function present(stray)
  shown, turn = 0, 180
  if window.m_3dModel then window.m_3dModel:RefreshDynObject(stray) else window:Set3DModel(stray) end
end

-- They turn on their stage, and make room for the next.
local function breathe(_, _, seconds)
  shown, turn = shown + seconds, turn + seconds * 28
  if window.m_3dModel then window.m_3dModel:ModelResetDir(Vector3.New(-8, turn, 0)) end
  if shown > STAYS and draw().drawType == LuckyDrawType.kSprite then present(anyStray()) end
end

local function furnish(view)
  window = view
  local isStrays = draw().drawType == LuckyDrawType.kSprite
  view:SetStoreName(text(505002))
  view:SetTalk(text(505020 + math.random(0, 2)))
  view.Owner:Find("Window/About"):GetComponent("Label").Text = text(isStrays and 505023 or 505024)
  present(isStrays and anyStray() or TIBB)
  TweenHelper.Unfold(view.Owner:Find("Window"))
  Frames.add(Lanterns, breathe)
end

-- ---- both ----

-- Who has just woken takes the stage.
local function greet()
  if draw().drawType ~= LuckyDrawType.kSprite then return end
  for _, reward in each(draw().luckyDrawRewards) do
    if reward.state:ToInt() == 0 then
      if not stall then return present(reward.idItemtype) end
      perform(draw().player, reward.idItemtype)
      QVG3dEffect.New(ARRIVES).Position = PERFORMER
      return
    end
  end
end

function Lanterns.open(kind)
  if not GameInstance.model.unLock:IsUnLockWithData(FUNCTION) then
    GameInstance.signals.unLock.ShowLockTip:Dispatch(FUNCTION)
    return
  end
  draw().drawType = kind
  GameInstance.signals.commanUI.Show:Dispatch(LANTERNS, {})
end

-- Parts at the upper and lower edge keep to it on higher screens.
local function place(view)
  local up = (GameInstance.Adapt.UI_Height - 640) / 2
  view.Owner:Find("Top").LocalPosition = Vector3.New(0, up, 0)
  view.Owner:Find("Bottom").LocalPosition = Vector3.New(0, -up, 0)
end

local prepared = {}

local function onShow(view)
  local name = view.PanelKey
  if name ~= LANTERNS and name ~= STAGE then return end
  if prepared[name] ~= view then
    prepared[name] = view
    LanternPrizes.prepare(view)
    view.signals.drawFinish:AddListener(greet)
    if name == STAGE then
      place(view)
    else
      -- The client would go on to the stage.
      EventListener.Get(view.close.Owner).Clicked = function() GameInstance.signals.commanUI.Hide:Dispatch(LANTERNS) end
    end
  end
  if name == LANTERNS then furnish(view) end
end

-- The answer, or a refusal: then a notice says why, and nobody has to wait any longer.
local function onDraw(handler)
  return function(packet)
    handler:HandPackage(packet)
    packet.Bytes:SetReaderIndex(0)
    if packet.Bytes:readByte() > LuckyDrawType.kSkill:ToInt() then PopupHelper.ChangeWaitState(false, DRAW) end
  end
end

function Lanterns.start()
  LuckyDrawFacade():Startup()
  GameInstance.ui:RegiestUI(STAGE, LuckyDrawSelectMediator(), EUIAnchor.eCenter, 0)
  GameInstance.net:MapHandle(DRAW, onDraw(DailyAcquireHandler()), false)

  local panels = GameInstance.signals.commanUI
  panels.Show:AddListener(function(panel)
    if panel == STAGE then enterStage() end
  end)
  panels.OnShow:AddListener(onShow)
  panels.OnHide:AddListener(function(view)
    if view.PanelKey == LANTERNS then Frames.remove(Lanterns) end
  end)
  -- Whatever the way out, the camera must not go with the town.
  GameInstance.signals.scene.switchScene:AddListener(leave)
  GameInstance.signals.scene.startSwitch:AddListener(function()
    if isTownHidden then showTown(true) end
  end)

  GameInstance.signals.luckyDraw.showRewardUi:AddListener(function()
    for _, panel in ipairs { LANTERNS, STAGE } do
      local mediator = GameInstance.ui:GetUIControl(panel)
      if mediator:IsShow() then LanternPrizes.show(mediator) end
    end
  end)
end

return Lanterns
