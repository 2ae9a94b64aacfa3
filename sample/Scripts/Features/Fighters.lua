-- Which stray fights: the first one, another for a fallen one, or a change of mind.

local Battles = require "Features.Battles"
local StrayWindow = require "Features.StrayWindow"

local Fighters = {}

local SEND, IS_FIGHTING, IS_TIRED = 506043, 506044, 506045
local CALL_OUT = 2
local ON_STAGE = 4

local function battle()
  return GameInstance.model.battle
end

local function describe(fighter)
  local magic, foe = GameInstance.model.battleMagic, Battles.inRing(false)
  local skills, known = {}, magic:GetMagicList(fighter.ID)
  for line = 1, known and known.Count or 0 do
    local skill = known:get_Item(line - 1)
    skills[line] = {
      id = skill.idMagicType, uses = skill.ucMaxUseTimes - skill.ucCurUseTimes,
      factor = foe and magic:GetMagicAttrComcatAbilitycondition(skill.idMagicType, foe.ID),
    }
  end
  return {
    id = fighter.ID, kind = fighter.m_idEudType, name = fighter.Name, model = fighter.ModelId, level = fighter.Level,
    health = fighter.Hp, maxHealth = fighter.MaxHp, skills = skills,
    refusal = fighter.Hp <= 0 and IS_TIRED or fighter.IsOnBattleEnabled == ON_STAGE and IS_FIGHTING or nil,
  }
end

local function strays()
  local fighters, first = {}, nil
  for place, fighter in each(battle():GetHeroListData()) do
    local stray = describe(fighter)
    fighters[place + 1] = stray
    if not first and not stray.refusal then first = place + 1 end
  end
  return fighters, first or 1
end

local function enter(stray)
  GameClient.SendFirstEudemon(stray.id, 0, 0)
end

local function callOut(stray)
  local order = CS_EudemonOrder()
  order.nAction, order.ucBout, order.idOwner, order.idCallOutEud = CALL_OUT, battle().curRoundID, battle().cacheBattleObject.heroId, stray.id
  GameClient.SendEudemonOrder(order)
end

-- Somebody must fight, so only a change of mind can be dropped.
local choices = {
  [1] = { title = 506040, isForced = true, follow = enter },
  [2] = { title = 506041, isForced = true, follow = callOut },
  [4] = { title = 506042, isForced = false, follow = callOut },
}

function Fighters.start()
  for mode, choice in pairs(choices) do
    StrayWindow.sources[mode] = {
      title = choice.title, caption = SEND, isForced = choice.isForced, strays = strays,
      choose = function(stray)
        StrayWindow.close()
        choice.follow(stray)
      end,
    }
  end
end

return Fighters
