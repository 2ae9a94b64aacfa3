-- What newcomers hear in the ring before their first orders: how to choose a skill, and how to take a stray in.

local Goals = require "Features.Goals"

local Lessons = {}

local WILD, MAY_BE_TAKEN_IN = 8, 32 -- kinds of battles; only the story has a wild one
local SKILLS, LANTERNS = 200016, 200017

local function lessonOf(kind)
  if kind == WILD then return SKILLS end
  if kind == MAY_BE_TAKEN_IN and Goals.isWithoutCatch() then return LANTERNS end
end

function Lessons.start()
  GameInstance.signals.battle.battlePhaseStart:AddListener(function(phase)
    local battle = GameInstance.model.battle
    if phase.ucBout ~= 1 or battle.IsWatch or battle.IsBattleReplay then return end
    local lesson = lessonOf(battle.m_curMatchData.ucBattleMode)
    if not lesson then return end
    local queue = QVQueue.New("Lesson")
    queue:Add(DialogOper.New(lesson))
    queue:Start()
  end)
end

return Lessons
