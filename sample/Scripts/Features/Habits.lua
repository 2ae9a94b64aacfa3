-- What people and strays do by themselves: they look round, greet whoever comes near, and strays stroll about their home.

local Companion = require "Features.Companion"
local Goals = require "Features.Goals"
local NameBoards = require "Features.NameBoards"
local People = require "Features.People"
local Scenes = require "Features.Scenes"

local Habits = {}

local NEAR, PARTED = 4, 6 -- metres from the hero at which somebody notices him, and forgets him
local LEGIBLE = 5 -- metres from which he can read a sign
local TURN = 270 -- degrees a second
local SNIFFED = 8 -- metres from which a companion notices what is hidden
local STROLL = 2.4 -- metres from home
local FIRST_STRAY = 300000 -- as models are numbered
local STORY = 1211 -- a window
local WALKS_TO_SOMEBODY = { [7] = true, [9] = true } -- what the hero does

local lives = {} -- by the object's number: home, way to look, when something comes to mind
local turning = {} -- ways to look of those who still turn
local time, last = 0, 0

local function gesture(person, motion)
  if person:AnimLength(motion) == 0 then motion = EAnimName.Idle1 end
  person:_playAnimation(motion, 1, false)
  person:_playAnimation(EAnimName.Idle, 1, true)
end

local function isFree(x, z)
  return GameInstance.scene:IsCellWalkable(x, z)
end

local function stroll(stray, home)
  local way, far, from = math.random() * 2 * math.pi, STROLL * math.sqrt(math.random()), stray.Position
  local x, z = home.x + math.sin(way) * far, home.z + math.cos(way) * far
  if not isFree(x, z) or not isFree((x + from.x) / 2, (z + from.z) / 2) then return end
  turning[stray.ID] = nil
  stray:LuaSegmentMoveTo(Vector3.New(x, from.y, z), 1, function() stray:StopMove() end, EAnimName.Walk)
  -- The client would slow the steps down to the speed.
  stray:_playAnimation(EAnimName.Walk, 1, false)
end

local function live(person)
  local place, hero = person.Position, GameInstance.hero.Position
  local x, z = hero.x - place.x, hero.z - place.z
  local distance = math.sqrt(x * x + z * z)
  if People.isThing(person) then
    if distance < SNIFFED and Goals.isHidden(person.KindIndex) then Companion.notice(person.KindIndex) end
    return NameBoards.readThing(person, distance < LEGIBLE)
  end
  local isStray = person.ModelId >= FIRST_STRAY
  local life = lives[person.ID]
  if not life then
    life = { home = place, look = person.Direction.y, due = time + 2 + math.random() * 6 }
    lives[person.ID] = life
  end

  if distance < (life.isMet and PARTED or NEAR) then
    turning[person.ID] = math.deg(math.atan2(x, z))
    if life.isMet then return end
    life.isMet = true
    if isStray then person:StopMove() end
    gesture(person, EAnimName.Idle2)
    return
  end
  if life.isMet then
    life.isMet = false
    turning[person.ID] = life.look
  end
  if time < life.due then return end
  life.due = time + (isStray and 3 or 7) + math.random() * 7
  if isStray and WALKS_TO_SOMEBODY[GameInstance.hero:GetCurrentStateID()] then return end
  if isStray and math.random() < 0.7 then stroll(person, life.home) else gesture(person, EAnimName.Idle1) end
end

local function turn(seconds)
  for id, look in pairs(turning) do
    local person = GameInstance.objectManager:GetNpc(id)
    local now = person and person.Direction.y or look
    local left = (look - now + 540) % 360 - 180
    if math.abs(left) < 1 then
      turning[id] = nil
    else
      person.Direction = Vector3.New(0, now + math.max(-TURN * seconds, math.min(TURN * seconds, left)), 0)
    end
  end
end

-- One of them thinks in each frame. The story moves them by itself.
function Habits:breathe(seconds)
  time = time + seconds
  if not Scenes.isAt(Scenes.WORLD) or GameInstance.ui:GetUIControl(STORY):IsShow() then return end
  turn(seconds)
  local people = GameInstance.objectManager:GetObjects(EObjectType.Npc)
  if #people == 0 then return end
  last = (last + 1) % #people
  if last == 0 then
    Companion.reach()
    Companion.makeRoom()
  end
  local person = GameInstance.objectManager:GetNpc(people[last])
  if person and person.IsAppear and person.visible then live(person) end
end

-- Whoever is walked to waits: else the hero would come to where it was.
local function awaitHero(state)
  if not WALKS_TO_SOMEBODY[state.ID] then return end
  for _, id in each(GameInstance.objectManager:GetObjects(EObjectType.Npc)) do
    local person = GameInstance.objectManager:GetNpc(id)
    if person and person.IsAppear and person.ModelId >= FIRST_STRAY then person:StopMove() end
  end
end

function Habits.start()
  GameInstance.hero:GetStateMachinceSignal(true):AddListener(awaitHero)
  Frames.add(Habits, Habits.breathe)
  GameInstance.signals.scene.startSwitch:AddListener(function() lives, turning = {}, {} end)
end

return Habits
