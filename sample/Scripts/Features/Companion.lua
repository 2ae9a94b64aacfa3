-- The stray beside the hero. It likes to be stroked, says so in its own way, and notices what he walks past.

local Companion = {}

local JOY = 1000046 -- the lights around who is glad
local FIRST_STRAY, FIRST_VOICE, STROKED = 300000, 5200, 50000 -- as models, sounds and texts are numbered
local SOMETHING_GLINTS = 507225
local CLICKABLE = 5 -- people come before it, the ground behind it

local BESIDE_HIM = Vector3.New(1, 0, -0.2) -- behind the hero it couldn't be seen
local HERO_STANDS = 5 -- as the client numbers what he does
local BESIDE = { 1.7, 2.5 } -- metres from the hero; the second where it is crowded
local ROOM = 1 -- metres to each side that somebody takes

local touched -- what feels the hand on the present one

local function find()
  return GameInstance.objectManager:GetObject(GameInstance.hero.idFollowEudemon)
end

-- It stands beside the hero, wherever he has been put.
function Companion.rejoin()
  local stray = find()
  if not stray then return end
  stray.qvUnit.FollowDir = BESIDE_HIM
  stray.qvUnit:CorrectPos()
end

-- It is glad about something, of which there may be words.
function Companion.enjoy(words)
  if words then PopupHelper.FloatWord(words) end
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

-- On one line with somebody and the camera it would hide him, or he it.
local function isInTheWay(x, z)
  if math.abs(x - GameInstance.hero.Position.x) < ROOM then return true end
  for _, id in each(GameInstance.objectManager:GetObjects(EObjectType.Npc)) do
    local person = GameInstance.objectManager:GetNpc(id)
    local place = person and person.IsAppear and person.Position
    if place and math.abs(place.x - x) < ROOM and math.abs(place.z - z) < ROOM * 2 then return true end
  end
  return false
end

-- Where the hero has stopped it steps aside, the shortest way.
function Companion.makeRoom()
  local stray, hero = find(), GameInstance.hero
  if not stray or not stray.IsAppear or stray.qvUnit.m_isMoving or hero:GetCurrentStateID() ~= HERO_STANDS then return end
  local from, middle = stray.Position, hero.Position
  if not isInTheWay(from.x, from.z) then return end
  local now = math.atan2(from.x - middle.x, from.z - middle.z)
  for _, far in ipairs(BESIDE) do
    for step = 1, 12 do
      local way = now + (step % 2 * 2 - 1) * math.ceil(step / 2) * math.pi / 6
      local x, z = middle.x + math.sin(way) * far, middle.z + math.cos(way) * far
      if GameInstance.scene:IsCellWalkable(x, z) and not isInTheWay(x, z) then
        return stray:LuaSegmentMoveTo(Vector3.New(x, from.y, z), stray.qvUnit.Speed, function()
          stray:StopMove()
          stray:Rotato(hero.Position)
        end, EAnimName.Run)
      end
    end
  end
end

return Companion
