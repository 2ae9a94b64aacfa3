-- A thrown lantern: it lands before a stray, who climbs in. Then it sways, and one holds one's breath: it stays shut, or its
-- guest climbs out again. The table CfgLuaMagicEffect hands the record to SkillEffectData_Catch.

local Catches = {}

local FALLS, LANDS, CLIMBS, SHUTS, SWAY, BREATH = 0.22, 0.45, 0.45, 0.3, 0.7, 0.3 -- seconds
local SETTLES, LOOKS_ROUND = 1.3, 0.7
local SWAYS = 3
local TILT, RIM = 30, 0.17 -- degrees, and how far the rim of its foot is from the middle
local BEFORE, CHEST = 1.1, 0.8 -- how far before the stray it lands, and how high it has met it
local RISE, BOUNCE, TINY = 0.95, 0.14, 0.01 -- how high its waist comes on its way in

local CLIMBS_IN, GLOWS, CLIMBS_OUT, BLOOMS = 1000007, 1000008, 1000009, 900503 -- effects
local LANDED, DRAWS_BREATH, FIRST_NOTE, SETTLED, OPENED = 2021, 2022, 2011, 2004, 2002 -- sounds

local shown -- the catch that is to be seen, or that was the last of this battle

local function play(sound)
  GameInstance.audioMgr:PlayAudio(sound, false, false, false)
end

local function put(effect, place)
  QVG3dEffect.New(effect).Position = place
end

local function share(time, start, seconds)
  return math.max(0, math.min((time - start) / seconds, 1))
end

-- The stray on its way between its place and the lantern: 0 and 1.
local function carry(way)
  local place = Vector3.Lerp(shown.home, shown.spot, way)
  place.y = place.y + shown.hop * 4 * way * (1 - way)
  shown.target.Position = place
  shown.target.Scale = math.max(shown.size * (1 - way * way), TINY)
end

-- To one side, less far to the other, and still again before the next time.
local function tilt(time)
  local way = time / SWAY % 1 / 0.8
  if time < 0 or time >= shown.sways * SWAY or way >= 1 then return 0 end
  return TILT * math.sin(way * 2 * math.pi) * (1 - way * 0.6)
end

-- It falls off the stray and bounces once.
local function drop(time)
  local fall, bounce = share(time, 0, FALLS), share(time, FALLS, LANDS - FALLS)
  local place = Vector3.Lerp(shown.home, shown.spot, fall)
  place.y = place.y + CHEST * (1 - fall * fall) + BOUNCE * math.sin(bounce * math.pi)
  return place
end

-- What happens once, in its order.
local function plan()
  local closed = LANDS + CLIMBS + SHUTS
  local steps = {
    { FALLS, function() play(LANDED) end },
    { LANDS, function()
      play(DRAWS_BREATH)
      put(CLIMBS_IN, shown.spot)
    end },
  }
  for sway = 1, shown.sways do
    steps[#steps + 1] = { closed + (sway - 1) * SWAY, function()
      play(FIRST_NOTE + sway - 1)
      put(GLOWS, shown.spot)
    end }
  end
  shown.decided = closed + shown.sways * SWAY + BREATH
  shown.ends = shown.decided + (shown.caught and SETTLES or CLIMBS + LOOKS_ROUND)
  steps[#steps + 1] = { shown.decided, function()
    if shown.caught then
      play(SETTLED)
      put(BLOOMS, shown.spot)
    else
      play(OPENED)
      put(CLIMBS_OUT, shown.spot)
      shown.light:Destroy()
    end
  end }
  return steps
end

-- However far it has come, the stray is where the server has it. A lantern with somebody inside stays.
local function finish()
  if not shown or not shown.complete then return end
  Frames.remove(shown)
  shown.target.Position, shown.target.Scale = shown.home, shown.size
  shown.target.visible = not shown.caught
  if not shown.caught then shown.light:Destroy() end
  shown.complete.IsComplete = true
  shown.complete = nil
end

local function breathe(_, delta)
  local time = shown.time + delta
  shown.time = time
  while shown.steps[1] and time >= shown.steps[1][1] do table.remove(shown.steps, 1)[2]() end
  if time >= shown.ends then return finish() end
  if time < shown.decided or shown.caught then
    carry(share(time, LANDS, CLIMBS))
    local angle = tilt(time - LANDS - CLIMBS - SHUTS)
    local place = drop(time)
    -- It rocks on its rim.
    place.y = place.y + RIM * math.sin(math.rad(math.abs(angle)))
    shown.light.Position = place
    shown.light.Direction = Vector3.New(0, shown.target.Direction.y, angle)
  else
    carry(1 - share(time, shown.decided, CLIMBS))
  end
end

SkillEffectData_Catch = {}

function SkillEffectData_Catch.DoEffect(_, record, skill, _, _, complete)
  local target = GameInstance.model.battle:GetBattleObjectByID(record.idTarget)
  local item = GameInstance.confgis.cfgSkillBookMgr:GetConfig(record.dwStatusType)
  if not target or not item then return end
  local home, thrower = target.Position, skill.attacker
  local way = thrower and (thrower.Position - home):Normalized() or Vector3.New()
  shown = {
    record = record, complete = complete, target = target, home = home, size = target.Scale, spot = home + way * BEFORE,
    caught = record.nData == 1, sways = math.min(record.usSort, SWAYS), light = QVG3dEffect.New(item.lookface), time = 0,
  }
  -- Who flies needn't hop.
  local waist = target:GetSkeleton(ESkeleton.eWaist)
  shown.hop = waist and math.max(RISE - (waist.Position.y - home.y), 0) or 0
  shown.steps = plan()
  complete.IsComplete = false
  Frames.add(shown, breathe)
  breathe(shown, 0)
end

function SkillEffectData_Catch.SetFinishState(_, record)
  if shown and shown.record == record then return finish() end
  local target = GameInstance.model.battle:GetBattleObjectByID(record.idTarget)
  if target and record.nData == 1 then target.visible = false end
end

function Catches.start()
  GameInstance.signals.battle.battleOut:AddListener(function()
    if not shown then return end
    finish()
    shown.light:Destroy()
    shown = nil
  end)
end

return Catches
