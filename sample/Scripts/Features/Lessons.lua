-- What newcomers hear in the ring before their first orders: how to choose a skill, and how to take a stray in.

local Battles = require "Features.Battles"
local Goals = require "Features.Goals"
local People = require "Features.People"

local Lessons = {}

local SKILLS, LANTERNS = 200016, 200017

-- Only the story has a stray that can't be taken in.
local function lessonOf(mode)
  if mode == Battles.WILD then return SKILLS end
  if mode == Battles.MAY_BE_TAKEN_IN and Goals.isWithoutCatch() then return LANTERNS end
end

function Lessons.start()
  GameInstance.signals.battle.battlePhaseStart:AddListener(function(phase)
    local battle = GameInstance.model.battle
    if phase.ucBout ~= 1 or battle.IsWatch or battle.IsBattleReplay then return end
    local lesson = lessonOf(battle.BattleMode)
    if lesson then People.talk(0, lesson) end
  end)
end

return Lessons
