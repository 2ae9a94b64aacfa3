-- The result of a battle: told by the server at its end, shown when everything has been seen.

local Goods = require "Features.Goods"
local Steering = require "Features.Steering"
local Strays = require "Features.Strays"

local BattleResults = {}

local RESULT = 17 -- as the servers' README lists it
local NO_BATTLE = 0 -- as the client numbers its states

local FALLEN, SURRENDER, CAUGHT, TOO_LONG = 0, 1, 2, 4
local A_STRAY = 2
local TITLES = { won = 502143, lost = 502144, caught = 502145, drawn = 502146, fled = 502161 }
-- By how the battle ended: fallen, surrender, caught, somebody stayed away, too many rounds.
local WON = { [0] = 502147, 502148, 502149, 502150, 502151 }
local LOST = { [0] = 502152, 502153, 502149, 502154, 502151 }
-- What trainers say when they have lost, and when they have won, by their numbers.
local TRAINERS = { [20003] = { 502163, 502164 }, [20001] = { 502165, 502166 }, [20002] = { 502167, 502168 }, [20005] = { 502170, 502171 }, [20004] = { 502167, 502168 } }
local IN_ITS_LANTERN = 30000 -- more than a stray's own number: how it settles in
local FLED, TIRED = 502162, 502169 -- from a stray of the open; it has had enough
local TRIUMPH, DEFEAT, WONDER, NEXT_LEVEL = 2009, 2003, 2023, 2018 -- sounds
local PLACES = 6 -- as many strays fight on a side, and as many things are shown
local HAS_LEARNED = 502172
local LEVEL, NEW_LEVEL, OWN_EXPERIENCE, OWN_LEVEL = 502157, 502158, 502159, 502160
local GROWS = 1.2 -- seconds that the bars take
local READING = 0.5 -- seconds since the last stroke of these keys, which was still meant for the last words
local SPACE, RETURN = 32, 13

local CHEER, JOY = 1.5, 1000046 -- seconds, and the lights around who is glad

local battles -- the module that leads in and out
local board
local isSeen, isTold = false, false
local growing = {} -- the movements of the bars
local cheering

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

-- A row of the window, from top to bottom, and how much of its height it takes.
local LEARNED = { "Learned", 0 }
local ROWS = {
  { "Story", 34 }, { "Newcomer", 146 }, { "Strays", 150 }, LEARNED, { "Own", 30 }, { "Prizes", 114 }, { "Buttons", 70 },
}
local LINE, IN_LINE = 26, 2 -- how high a line of what they have learned is, and how many sentences fit
local ABOVE, BELOW = 48, 32
local RIBBON = 27 -- how far it stands above the window, and some air

local SLIM, WIDE = 716, 868 -- for few strays, and for all places or what they have learned

-- The window is as large as what there is to tell.
local function arrange(isWide)
  local height = ABOVE + BELOW
  for _, row in ipairs(ROWS) do
    if board:find("Window/" .. row[1]).ActiveSelf then height = height + row[2] end
  end
  board:part("Window", "Sprite").Height = height
  board:part("Window", "Sprite").Width = isWide and WIDE or SLIM
  -- Who has caught, learned and won at once has more to read than the screen is high.
  board.size = math.min(1, GameInstance.Adapt.UI_Height / (height + 2 * RIBBON))
  board:find("Window/Ribbon").LocalPosition = Vector3.New(0, height / 2 - 8, 0)
  local top = height / 2 - ABOVE
  for _, row in ipairs(ROWS) do
    local part = board:find("Window/" .. row[1])
    if part.ActiveSelf then
      part.LocalPosition = Vector3.New(0, top - row[2] / 2, 0)
      top = top - row[2]
    end
  end
end

-- How far somebody has come, in levels: 5.25 is a quarter of the way from 5 to 6.
local function progress(level, experience)
  local function ending(of)
    local row = GameInstance.confgis.cfgPlayerLvUpMgr:GetConfig(of)
    return row and row.exp or 0
  end
  local from, to = level > 1 and ending(level - 1) or 0, ending(level)
  if to <= from then return level end
  return level + math.min(math.max((experience - from) / (to - from), 0), 0.999)
end

-- What the ribbon and the line below it say; a server may know endings without a line.
local function tidings(won, isWild)
  local ending = BattleResults.ending
  if isWild and won and ending == FALLEN then return TITLES.won, TIRED end
  if isWild and not won and ending == SURRENDER then return TITLES.fled, FLED end
  local title = won and (ending == CAUGHT and TITLES.caught or TITLES.won) or ending == TOO_LONG and TITLES.drawn or TITLES.lost
  local trainer = ending == FALLEN and TRAINERS[GameInstance.model.battle:GetEnemyID()]
  return title, trainer and trainer[won and 1 or 2] or (won and WON or LOST)[ending]
end

local function play(sound)
  GameInstance.audioMgr:PlayAudio(sound, false, false, false)
end

-- What a new level is good for. A kind that no table has keeps it to itself.
local function learn(stray, lines)
  local row = GameInstance.confgis.cfgEudemonBaseMgr:GetConfig(stray.idEudemonType)
  if not row then return end
  for _, skill in each(GameInstance.confgis.cfgMagicGroupMgr:GetGroup(row.skill_group)) do
    if skill.need_level > stray.usEudCurLevel and skill.need_level <= stray.usEudNewLevel then
      lines[#lines + 1] = text(HAS_LEARNED, row.name, GameInstance.confgis.cfgMagicBaseMgr:GetConfig(skill.magic_id).name)
    end
  end
end

local function inLines(sentences)
  local lines = {}
  for first = 1, #sentences, IN_LINE do
    lines[#lines + 1] = table.concat(sentences, "  ", first, math.min(first + IN_LINE - 1, #sentences))
  end
  LEARNED[2] = 8 + LINE * #lines
  return table.concat(lines, "\n")
end

local function showStray(place, stray)
  board:find(place):SetActive(stray ~= nil)
  if not stray then return end
  board:part(place .. "/Icon", "Sprite").SpriteName = tostring(Strays.row(stray.idEudemonType).icon_id)
  local gain = stray.dwEudNewExp - stray.dwEudCurExp
  board:setText(place .. "/Growth/Gain", gain > 0 and "+" .. gain or "")
  local bar = board:part(place .. "/Growth", "ProgressBar")
  local shown = stray.usEudCurLevel
  local function grow(reached)
    local level = math.floor(reached)
    if level > shown then play(NEXT_LEVEL) end
    shown = level
    bar.Value = reached - level
    board:setText(place .. "/Level", text(level > stray.usEudCurLevel and NEW_LEVEL or LEVEL, level))
  end
  local from, to = progress(stray.usEudCurLevel, stray.dwEudCurExp), progress(stray.usEudNewLevel, stray.dwEudNewExp)
  grow(from)
  if to > from then growing[#growing + 1] = TweenHelper.To(grow, from, to, GROWS) end
end

local function showPrize(place, prize)
  board:find(place):SetActive(prize ~= nil)
  if not prize then return end
  local icon = board:part(place .. "/Goods", "QVGoods")
  icon.GoodsType = prize.sort
  icon.ItemType = prize.kind
  icon.CustomOwnNum = prize.amount
  icon.bShowOwnNum = prize.amount > 1
  board:setText(place .. "/Name", prize.name)
end

-- Things and money; who was caught has a place of his own.
local function prizes(result)
  local all, newcomer = {}, nil
  if result.dwMoneyNum > 0 then
    local name = GlobalFunction_GetCurrName(result.ucMoneyType)
    all[1] = { sort = QVGoods_EGoodsType.eCurrency, kind = result.ucMoneyType, amount = result.dwMoneyNum, name = name }
  end
  for _, award in each(result.stAwardItem) do
    if award.rewardType == A_STRAY then
      newcomer = Strays.row(award.idItemType)
    else
      local name = Goods.row(award.idItemType).name
      all[#all + 1] = { sort = QVGoods_EGoodsType.eItem, kind = award.idItemType, amount = award.dwItemAmount, name = name }
    end
  end
  return all, newcomer
end

local function showNewcomer(stray)
  board:find("Window/Newcomer"):SetActive(stray ~= nil)
  if not stray then return end
  board:setText("Window/Newcomer/Name", stray.name)
  board:showModel("Window/Newcomer/Model", stray.lookface_id)
end

-- A server may still tell of the end when the player is back in the world.
function BattleResults.isInBattle()
  return GameInstance.model.battle.battleState:ToInt() ~= NO_BATTLE
end

-- Who has won turns round and is glad, before anybody counts.
local function cheer(stray)
  stray:Rotato(GameInstance.mgrs.qvCamera.mainCamera.Owner.Position)
  stray:_playAnimation(EAnimName.Cast, 1, false)
  stray:_playAnimation(EAnimName.Idle, 1, true)
  QVG3dEffect.New(JOY).Position = stray.Position
  play(Strays.row(stray.m_idEudType).appear_audio)
  cheering = TweenHelper.To(function() end, 0, 1, CHEER)
  TweenHelper.TweenerOnComplete(cheering, function() board:open() end)
end

-- Both must have come: the end of the show, and the result.
local function show()
  if not (isSeen and isTold) then return end
  isSeen, isTold = false, false
  local winner = GameInstance.model.battle.isWin and battles.inRing(true)
  if winner then cheer(winner) else board:open() end
end

function BattleResults.define(module)
  battles = module
  board = Panel.define("ResultBoard", { id = 1210, anchor = EUIAnchor.eCenter })

  function board:onCreate()
    self:click("Window/Buttons/Leave", function()
      self:close()
      battles.leave()
    end)
    -- It closes when the ring is left.
    self:click("Window/Buttons/Again", function()
      battles.watch(GameInstance.model.battleReplayManager.Recorder.Latest)
    end)
  end

  function board:onShow()
    local keys, since = self:part("Window/Buttons/Leave", "Shortcut"), Clock.UnscaledNow
    keys.Enabled = false
    Frames.add(self, function()
      local hardWare = GameInstance.mgrs.hardWare
      if not keys.Enabled and (hardWare:GetKey(SPACE) or hardWare:GetKey(RETURN)) then since = Clock.UnscaledNow end
      -- Whoever writes beside it means his text.
      keys.Enabled = Clock.UnscaledNow - since >= READING and not Steering.isWriting()
    end)
    local result, ending = GameInstance.model.battle:getBattleResult(), BattleResults.ending
    local won = result.ucWinFlag == 1
    local title, story = tidings(won, battles.isWild())
    self:setText("Window/Ribbon/Title", text(title))
    battles.musicOfThePlace()
    play(won and (ending == CAUGHT and WONDER or TRIUMPH) or DEFEAT)
    local things, newcomer = prizes(result)
    if newcomer and GameInstance.confgis.cfgEudemonBaseMgr:GetConfig(newcomer.id) then story = newcomer.id + IN_ITS_LANTERN end
    self:setText(newcomer and "Window/Newcomer/Words" or "Window/Story", story and text(story) or "")
    self:find("Window/Story"):SetActive(not newcomer)
    local learned = {}
    for place = 0, PLACES - 1 do
      if place < result.ucEudAmount then learn(result.stEudInfo[place], learned) end
      showStray("Window/Strays/Stray" .. place, place < result.ucEudAmount and result.stEudInfo[place] or nil)
      showPrize("Window/Prizes/Prize" .. place, things[place + 1])
    end
    self:part("Window/Strays", "Grid"):Reposition()
    self:part("Window/Prizes", "Grid"):Reposition()
    showNewcomer(newcomer)
    local gain, isUp = result.dwNewExp - result.dwCurExp, result.usNewLevel > result.usCurLevel
    self:setText("Window/Own", isUp and text(OWN_LEVEL, gain, result.usNewLevel) or text(OWN_EXPERIENCE, gain))
    self:find("Window/Own"):SetActive(gain > 0)
    self:setText("Window/Learned", inLines(learned))
    self:find("Window/Learned"):SetActive(#learned > 0)
    self:find("Window/Prizes"):SetActive(#things > 0)
    self:find("Window/Buttons/Again"):SetActive(GameInstance.model.battleReplayManager.Recorder.Latest ~= nil)
    arrange(#learned > 0 or math.max(result.ucEudAmount, #things) > 4)
  end

  -- Whoever has gone on hears no level rise.
  function board:onHide()
    Frames.remove(self)
    for _, growth in ipairs(growing) do TweenHelper.DOKill(growth, false) end
    growing = {}
  end

  function board:showMovie()
    local seconds, size = self:unfold("Window"), self.size or 1
    ScaleTween.Begin(self.unfolded, seconds, Vector3.New(size, size, 1)).Ease = Ease.OutBack
    return seconds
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

-- The battle is left, perhaps by a broken line.
function BattleResults.clear()
  isSeen, isTold = false, false
  if cheering then TweenHelper.DOKill(cheering, false) end
  board:close()
end

return BattleResults
