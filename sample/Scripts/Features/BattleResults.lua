-- The result of a battle: told by the server at its end, shown when everything has been seen.

local Goods = require "Features.Goods"
local Strays = require "Features.Strays"

local BattleResults = {}

local RESULT = 17 -- as the servers' README lists it
local NO_BATTLE = 0 -- as the client numbers its states

local CAUGHT, A_STRAY = 2, 2
local TITLES = { won = 502143, lost = 502144, caught = 502145, drawn = 502146 }
-- By how the battle ended: fallen, surrender, caught, somebody stayed away, too many rounds.
local WON = { [0] = 502147, 502148, 502149, 502150, 502151 }
local LOST = { [0] = 502152, 502153, 502149, 502154, 502151 }
local PLACES = 6 -- as many strays fight on a side
local MONEY, EXPERIENCE, LEVEL, NEW_LEVEL, OWN_EXPERIENCE = 502155, 502156, 502157, 502158, 502159

local board
local isSeen, isTold = false, false

local function read(body)
  local result = BattleResult()
  result.ucBattleType = body:readUint()
  result.ucWinFlag = body:readByte()
  BattleResults.ending = body:readByte()
  result.isEnemySurrender = result.ucWinFlag == 1 and BattleResults.ending == 1
  result.ucMoneyType = body:readByte()
  result.dwMoneyNum = body:readUint()
  result.usCurLevel, result.usNewLevel = body:readUShort(), body:readUShort()
  result.dwCurExp, result.dwNewExp = body:readUint(), body:readUint()
  result.curMaxExp, result.newMaxExp = body:readUint(), body:readUint()
  result.ucEudAmount = body:readByte()
  for _ = 1, result.ucEudAmount do
    local stray = EudmonResultInfo()
    stray.idEudemonType, stray.vecAliveFlag = body:readUint(), body:readByte()
    stray.usEudCurLevel, stray.usEudNewLevel = body:readUShort(), body:readUShort()
    stray.dwEudCurExp, stray.dwEudNewExp = body:readUint(), body:readUint()
    stray.dwPower = body:readUint()
    result.stEudInfo:Add(stray)
  end
  result.ucAmount = body:readByte()
  for _ = 1, result.ucAmount do
    local award = AwardItem()
    award.rewardType, award.idItemType, award.dwItemAmount = body:readUShort(), body:readUint(), body:readUint()
    result.stAwardItem:Add(award)
  end
  return result
end

local function nameOf(award)
  if award.rewardType == A_STRAY then return Strays.row(award.idItemType).name end
  local name = StringHelper.ParseText(Goods.row(award.idItemType).name)
  return award.dwItemAmount > 1 and name .. "\194\160×" .. award.dwItemAmount or name
end

local function spoils(result)
  local all = {}
  if result.dwMoneyNum > 0 then all[#all + 1] = text(MONEY, result.dwMoneyNum) end
  if result.dwNewExp > result.dwCurExp then all[#all + 1] = text(OWN_EXPERIENCE, result.dwNewExp - result.dwCurExp) end
  for _, award in each(result.stAwardItem) do all[#all + 1] = nameOf(award) end
  return table.concat(all, "   ·   ")
end

local function showStray(place, stray)
  board:find(place):SetActive(stray ~= nil)
  if not stray then return end
  local kind = Strays.row(stray.idEudemonType)
  local icon = board:part(place .. "/Icon", "Sprite")
  icon.SpriteName = tostring(kind.icon_id)
  local isUp, gain = stray.usEudNewLevel > stray.usEudCurLevel, stray.dwEudNewExp - stray.dwEudCurExp
  board:setText(place .. "/Level", text(isUp and NEW_LEVEL or LEVEL, stray.usEudNewLevel))
  board:setText(place .. "/Gain", gain > 0 and text(EXPERIENCE, gain) or "")
end

-- A server may still tell of the end when the player is back in the world.
function BattleResults.isInBattle()
  return GameInstance.model.battle.battleState:ToInt() ~= NO_BATTLE
end

-- Both must have come: the end of the show, and the result.
local function show()
  if not (isSeen and isTold) then return end
  isSeen, isTold = false, false
  board:open()
end

function BattleResults.define(leave, watch)
  board = Panel.define("ResultBoard", { id = 1210, anchor = EUIAnchor.eCenter })

  function board:onCreate()
    self:click("Window/Leave", function()
      self:close()
      leave()
    end)
    self:click("Window/Again", function()
      self:close()
      watch(GameInstance.model.battleReplayManager.Recorder.Latest)
    end)
  end

  function board:onShow()
    local result, ending = GameInstance.model.battle:getBattleResult(), BattleResults.ending
    local won = result.ucWinFlag == 1
    self:setText("Window/Ribbon/Title", text(won and (ending == CAUGHT and TITLES.caught or TITLES.won) or ending == 4 and TITLES.drawn or TITLES.lost))
    local story = (won and WON or LOST)[ending]
    self:setText("Window/Story", story and text(story) or "")
    for place = 0, PLACES - 1 do
      showStray("Window/Strays/Stray" .. place, place < result.ucEudAmount and result.stEudInfo[place] or nil)
    end
    self:part("Window/Strays", "Grid"):Reposition()
    self:setText("Window/Spoils", spoils(result))
    self:find("Window/Again"):SetActive(GameInstance.model.battleReplayManager.Recorder.Latest ~= nil)
  end

  function board:showMovie()
    return self:unfold("Window")
  end

  BattleStartPlayHandler = {
    HandPackage = function(part, body)
      if part ~= RESULT or not BattleResults.isInBattle() then return end
      local battle, result = GameInstance.model.battle, read(body)
      battle:SetBattleResult(result)
      battle.isWin = result.ucWinFlag == 1
      isTold = true
      show()
    end,
  }
end

-- Everything of the battle has been shown.
function BattleResults.seen()
  isSeen = BattleResults.isInBattle()
  show()
end

-- The ring is left, perhaps by a broken line.
function BattleResults.forget()
  isSeen, isTold = false, false
  board:close()
end

return BattleResults
