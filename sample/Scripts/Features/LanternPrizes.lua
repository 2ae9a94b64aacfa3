-- How the lanterns of a draw open: they come one by one, hold their breath, and light up.

local Goods = require "Features.Goods"
local Strays = require "Features.Strays"

local LanternPrizes = {}

local HANGS, BREATH, WONDER = 2021, 2022, 2023 -- sounds
local FIRST_NOTE, NOTES = 2011, 10
local COMES, WAITS, OPENS = 0.12, 0.9, 0.22 -- seconds
local UNLIT, LIT = "150170", "lantern"
local PLENTY = 30 -- dust that only a rare stray leaves

local view -- the window that they hang in
local lanterns = {} -- in their order, with what they hold
local coming, opened, wait = 0, 0, 0

local function play(sound)
  GameInstance.audioMgr:PlayAudio(sound, false, false, false)
end

local function grow(object, size, seconds)
  local tween = ScaleTween.Begin(object, seconds, Vector3.New(size, size, 1))
  tween.Ease = Ease.OutBack
end

local function isNewcomer(reward)
  return GameInstance.model.luckyDraw.drawType == LuckyDrawType.kSprite and reward.state:ToInt() == 0
end

local function note(reward)
  if GameInstance.model.luckyDraw.drawType == LuckyDrawType.kSkill then
    return reward.nNum > 1 and text(505027, reward.nNum) or nil
  end
  return isNewcomer(reward) and text(505025) or text(505026, reward.nNum)
end

-- What one reads of who is new, and of what comes alone.
local function about(reward)
  if GameInstance.model.luckyDraw.drawType == LuckyDrawType.kSkill then return Goods.row(reward.idItemtype).description1 end
  return Strays.row(reward.idItemtype).desc
end

local function isWonder(reward)
  if not isNewcomer(reward) then return false end
  for _, inside in each(GameInstance.confgis.cfgGoodsMgr:GetGroup(101)) do
    if inside.param == reward.idItemtype then return inside.goods_num >= PLENTY end
  end
end

local function open(lantern)
  local prize, reward = lantern.prize, lantern.reward
  local paper = prize:Find("Lantern")
  paper:GetComponent("RotationTween").Enabled = false
  ScaleTween.Begin(paper, 0.25, Vector3.New(1.9, 1.9, 1))
  TweenHelper.DOAlpha(paper, 0, 0.25)
  grow(prize:Find("Sprite"), 1, 0.35)
  TweenHelper.DOAlpha(prize:Find("Label"), 1, 0.3)
  -- Who follows the keeper home keeps the light.
  if reward.state:ToInt() ~= 0 then TweenHelper.DOAlpha(prize:Find("Glow"), 0.35, 0.5) end
  if #lanterns == 1 or isNewcomer(reward) then
    local told = view.rewardNode:Find("Dark/Words")
    told:GetComponent("Label").Text = about(reward)
    TweenHelper.DOAlpha(told, 1, 0.6)
  end
  local words = note(reward)
  if words then
    prize:Find("Note/Words"):GetComponent("Label").Text = words
    grow(prize:Find("Note"), 1, 0.4)
  end
end

local function breathe(_, _, seconds)
  if not alive(view) or #lanterns == 0 or not alive(lanterns[1].prize) then return LanternPrizes.stop() end
  wait = wait - seconds
  if wait > 0 then return end
  wait = OPENS
  if opened == #lanterns then
    LanternPrizes.stop()
    view:SetFinishUiVisible(true)
    return
  end
  opened = opened + 1
  open(lanterns[opened])
  play(isWonder(lanterns[opened].reward) and WONDER or FIRST_NOTE + (opened - 1) % NOTES)
  if opened < #lanterns and isNewcomer(lanterns[opened + 1].reward) then wait = WAITS end
end

-- Called for each lantern that comes, and once when all hang.
local function hung()
  if coming > 0 then
    coming = coming - 1
    play(HANGS)
    return
  end
  view:SetFinishUiVisible(false)
  play(BREATH)
  for _, lantern in ipairs(lanterns) do
    local paper = lantern.prize:Find("Lantern")
    paper:GetComponent("Sprite").SpriteName = LIT
    paper:GetComponent("RotationTween").Enabled = true
    grow(lantern.prize:Find("Glow"), 1, WAITS)
  end
  opened, wait = 0, WAITS
  Frames.add(LanternPrizes, breathe)
end

-- Who can't wait has them all open at once.
local function hurry()
  if coming > 0 or opened == #lanterns then return end
  while opened < #lanterns do
    opened = opened + 1
    open(lanterns[opened])
  end
  play(FIRST_NOTE + NOTES - 1)
  wait = OPENS
end

function LanternPrizes.prepare(window)
  window.signals.actionFinish:AddListener(hung)
  EventListener.Get(window.rewardNode:Find("Dark")).Clicked = hurry
end

-- The client has laid the prizes out; here they hide in their lanterns again.
function LanternPrizes.show(mediator)
  LanternPrizes.stop()
  view, lanterns = mediator.View, {}
  for index, reward in each(GameInstance.model.luckyDraw.luckyDrawRewards) do
    local prize = mediator.tmpRewardObjectArray[index]
    lanterns[#lanterns + 1] = { prize = prize, reward = reward }
    prize:Find("Lantern"):GetComponent("Sprite").SpriteName = UNLIT
    prize:Find("Label"):GetComponent("Label").Alpha = 0
    view:AddAction(prize)
    local tween = prize:GetComponent("ScaleTween")
    tween.Duration, tween.Ease = COMES, Ease.OutBack
    -- One alone has all the room.
    if #GameInstance.model.luckyDraw.luckyDrawRewards == 1 then tween.To = Vector3.New(1.7, 1.7, 1) end
    prize.LocalScale = Vector3.New(0, 0, 1)
  end
  if #lanterns == 0 then return end
  view.rewardNode:Find("Dark/Words"):GetComponent("Label").Alpha = 0
  view:SetFinishUiVisible(false)
  coming, opened = #lanterns, #lanterns
  view:ActionFinish()
end

function LanternPrizes.stop()
  Frames.remove(LanternPrizes)
end

return LanternPrizes
