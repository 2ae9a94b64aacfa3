-- What blows and remedies do to whom they reach. The table CfgLuaMagicEffect hands these records to the tables below.
-- Each record changes the health once, whether its round is watched, skipped, or goes on after a fault.

local Blows = {}

-- The kinds of numbers over a head, as the records name them.
local Miss, Telling, Normal, Healing = 0, 1, 2, 3

local MissText = 300014
local HeavyPart = 0.4       -- of the whole health
local TimeToRead = 0.6      -- for health that changes without a skill
local LightPart = 0.08      -- a blow that takes less shakes nobody's view
local Shaken, ShakeTime = 0.45, 0.3
local Reeling = 0.3         -- how fast somebody takes his last blow: he mustn't stand up again before he falls

local left = {}             -- record: the change of health that is still to come; nothing before its first part
local waiting = {}          -- record: what the playback waits for

local function after(seconds, action)
  TweenHelper.TweenerOnComplete(TweenHelper.To(function() end, 0, 1, seconds), action)
end

local function target_of(record)
  return GameInstance.model.battle:GetBattleObjectByID(record.idTarget)
end

local function change_health(target, change)
  target.Hp = target.Hp + change
  local data = GameInstance.model.battle:GetObjectDataByID(target.ID)
  if data then data.dwCurLife = target.Hp end
  GameInstance.signals.battle.updateHp:Dispatch(target.ID)
end

local function show_number(target, record, change)
  local kind, text = record.dwStatusType, tostring(math.abs(change))
  if kind == Miss then text = GameInstance.strConfgis.cfgStringMgr:GetConfig(MissText).Content end
  if kind == Healing then text = "+" .. text end
  local heavy = change < -target.MaxHp * HeavyPart
  GameInstance.signals.fly.CharacterHeadFlyString:Dispatch(
    kind, { target, text, Vector3.zero, record.usSort / 100, Vector3.one, heavy })
end

local function move(target, animation, speed)
  target:_playAnimation(animation, speed, false)
  target:_playAnimation(EAnimName.Idle, 1, true)
end

-- The harder a blow, the more the view shakes. The camera hangs in its rig, so no move of the rig suffers.
local function shake(part)
  local view = GameInstance.mgrs.qvCamera.mainCamera
  if part < LightPart or not view then return end
  local camera = view.Owner
  camera.LocalPosition = Vector3.New()
  local strength = Shaken * math.min(part, 0.5)
  TweenHelper.ShakePos(camera, ShakeTime, Vector3.New(strength, strength, 0), 30, 40, false)
end

local function stagger(target, skill, look)
  move(target, EAnimName.Wound, target.Hp <= 0 and Reeling or look and look.HitAniSpeed > 0 and look.HitAniSpeed / 50 or 1)
  if not look then return end
  if look.HitModelColorTime > 0 then target:Flash(BattleHelper.StringToColor(look.HitModelColor), look.HitModelColorTime) end
  local attacker = skill.attacker
  if look.HitBackDis > 0 and attacker then target:KnockBack(attacker.Position, look.HitBackDis, look.HitBackTime) end
end

-- Applies one part of a record, and lets the playback go on after the last.
local function apply(record, change)
  left[record] = (left[record] or record.nData) - change
  if left[record] == 0 and waiting[record] then
    waiting[record].IsComplete = true
    waiting[record] = nil
  end
  local target = target_of(record)
  if target and change ~= 0 then change_health(target, change) end
  return target
end

-- The moments at which the look of a skill strikes, after the first.
local function moments(look)
  local times, sum = {}, 0
  for index = 1, look and 2 or 0 do
    local delay = look.TargetEffectDelay[index]
    if delay > 0 then
      sum = sum + delay
      times[#times + 1] = sum
    end
  end
  return times
end

SkillEffectData_Hit = {}

function SkillEffectData_Hit.ImmediateHandler(_, record, skill)
  if left[record] then return end
  local look = skill and skill.skillDef and skill.skillDef.cfgMagicEffect
  local times = record.nData < 0 and moments(look) or {}
  local part = math.ceil(record.nData / (#times + 1))

  local function strike(change)
    local target = apply(record, change)
    if not target then return end
    show_number(target, record, change)
    if record.dwStatusType == Miss then move(target, EAnimName.Dodge, 1) end
    if change < 0 then
      stagger(target, skill, look)
      shake(-change / target.MaxHp)
    end
  end

  for index, time in ipairs(times) do
    after(time, function()
      -- A skipped round has taken the rest already, and a battle that is over has forgotten it.
      local rest = left[record] or 0
      if rest ~= 0 then strike(index == #times and rest or part) end
    end)
  end
  strike(#times == 0 and record.nData or part)
end

function SkillEffectData_Hit.DoEffect(_, record, skill, _, _, complete)
  -- Of a blow that failed nothing has come, and nothing more will.
  if not left[record] then apply(record, record.nData) end
  if left[record] ~= 0 then
    complete.IsComplete = false
    waiting[record] = complete
  elseif not skill then
    complete.IsComplete = false
    after(TimeToRead, function() complete.IsComplete = true end)
  end
end

function SkillEffectData_Hit.SetFinishState(_, record)
  if left[record] ~= 0 then apply(record, left[record] or record.nData) end
end

-- The screen tells the name of an ability when its stray has stepped into the ring.
SkillEffectData_Ability = {}

function SkillEffectData_Ability.ImmediateHandler(_, record)
  local target = target_of(record)
  if target then target.signals.AbilityStart:Dispatch(target.ID, record.dwStatusType) end
end

function Blows.start()
  -- What a battle has left unplayed is nobody's business any more.
  GameInstance.signals.battle.battleOut:AddListener(function() left, waiting = {}, {} end)
end

return Blows
