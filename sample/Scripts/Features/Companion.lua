-- The stray beside the hero. It likes to be stroked, says so in its own way, and notices what he walks past.

local Companion = {}

local JOY = 1000046 -- the lights around who is glad
local FIRST_STRAY, FIRST_VOICE, STROKED = 300000, 5200, 50000 -- as models, sounds and texts are numbered
local SOMETHING_GLINTS = 507225
local CLICKABLE = 5 -- people come before it, the ground behind it

local touched -- what feels the hand on the present one

local function find()
  return GameInstance.objectManager:GetObject(GameInstance.hero.idFollowEudemon)
end

-- It is glad about something.
function Companion.enjoy(words)
  PopupHelper.FloatWord(words)
  local stray = find()
  if not stray or not stray.IsAppear then return end
  stray:_playAnimation(EAnimName.Cast, 1, false)
  stray:_playAnimation(EAnimName.Idle, 1, true)
  QVG3dEffect.New(JOY).Position = stray.Position
  GameInstance.audioMgr:PlayAudio(FIRST_VOICE + stray.ModelId - FIRST_STRAY, false, false, false)
end

local noticed = {} -- by the row of what it was

function Companion.notice(thing)
  local stray = find()
  if not stray or noticed[thing] then return end
  noticed[thing] = true
  Companion.enjoy(text(SOMETHING_GLINTS, stray.Name))
end

function Companion.forget()
  noticed = {}
end

-- The client lets nobody touch companions: each new figure has to be told.
function Companion.reach()
  local stray = find()
  local figure = stray and stray.ObjectModel and stray.ObjectModel.mainModel
  local touch = figure and figure.Behaviour
  if not touch or touch == touched then return end
  touched, touch.BehaType = touch, CLICKABLE
  figure:SetIBehaviourListener(true)
  touch:AddListenerWeOnMouseUpAsButton(function() Companion.enjoy(text(find().ModelId + STROKED)) end)
end

return Companion
