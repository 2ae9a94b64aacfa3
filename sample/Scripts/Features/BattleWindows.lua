-- What opens over the battle's screen, and words on it that follow the language.

local Battles = require "Features.Battles"

local BattleWindows = {}

local LAST_ROUND, LEVEL = 506017, 506047
local ABILITY_PLATES = { AbilityOwn = true, AbilityOther = true } -- as the battle's screen names them
local ABOVE_SKILL = 152
local OPENS, CLOSES, FADES = 0.3, 3.2, 0.2 -- seconds of a trainer's ribbon
local COUNTER = 72 -- the part of the battle's screen that counts the rounds
local GIVE_UP, GIVE_UP_INDEED, RUN, RUN_INDEED = 506023, 506021, 506026, 506027
local LEAVE = 506032
local PLAIN = { [EUIPanel.eFormationDetail] = { 506060, 506061 }, [EUIPanel.eFriend] = { 506062, 506063 }, [280] = { 506064, 506065 } }

-- What one can do besides fighting.
local function defineMenu()
  local menu = Panel.define("BattleMenu", { id = 214, anchor = EUIAnchor.eCenter })

  function menu:onCreate()
    self:click("Sheet/Choices/Sound", function()
      self:close()
      GameInstance.signals.commanUI.Show:Dispatch(EUIPanel.eFightSetting, {})
    end)
    self:click("Sheet/Choices/Next", function()
      self:close()
      GameInstance.model.battleReplayManager:SkipRound()
    end)
    self:click("Sheet/Choices/Leave", function()
      self:close()
      if self.watches then Battles.leave() else GameClient.SendSurrender() end
    end)
    self:click("Sheet/Choices/Back", self.close)
  end

  function menu:onShow()
    local isReplay = GameInstance.model.battle.IsBattleReplay
    self.watches = GameInstance.model.battle.IsWatch or isReplay
    self:find("Sheet/Choices/Sound"):SetActive(not self.watches)
    self:find("Sheet/Choices/Next"):SetActive(isReplay)
    self:find("Sheet/Choices/Leave"):SetActive(self.watches or Battles.isWild())
    self:setText("Sheet/Choices/Leave/Caption", text(self.watches and LEAVE or RUN))
    self:part("Sheet/Choices", "Grid"):Reposition()
  end

  function menu:showMovie()
    return self:unfold("Sheet")
  end
end

-- Nobody surrenders by one tap too many, and nobody surrenders to a stray of the open: one runs.
local function foldSurrender(view)
  if view.PanelKey ~= EUIPanel.eFightSetting then return end
  local fold = view.Owner:Find("Fold")
  local isWild = Battles.isWild()
  view.Owner:Find("Sheet/More/Caption"):GetComponent("Label").Text = text(isWild and RUN or GIVE_UP)
  fold:Find("Surrender/Caption"):GetComponent("Label").Text = text(isWild and RUN_INDEED or GIVE_UP_INDEED)
  fold:SetActive(false)
  EventListener.Get(view.Owner:Find("Sheet/More")).Clicked = function() fold:SetActive(not fold.ActiveSelf) end
end

-- The client writes the name of an ability on its plate. What the ability does stands below.
local function explainAbility(view, args)
  if not ABILITY_PLATES[view.Owner.Name] or not args or #args < 2 then return end
  local row = GameInstance.confgis.cfgAbilityEffectMgr:GetConfig(args[1])
  view.Owner:Find("Plate/About"):GetComponent("Label").Text = row and row.description or ""
end

-- The client knows only the picture of who steps up. The words stand there while its ribbon is open.
local function introduceTrainer(view)
  if view.PanelKey ~= EUIPanel.eNPCTrainer then return end
  local trainer = GameInstance.confgis.cfgTrainerMgr:GetConfig(GameInstance.model.battle:GetEnemyID())
  if not trainer then return end
  local name, title = view.Owner:Find("Name"):GetComponent("Label"), view.Owner:Find("Title"):GetComponent("Label")
  name.Text, title.Text = trainer.name, trainer.title
  local show = TweenHelper.To(function(time)
    local light = math.max(0, math.min((time - OPENS) / FADES, (CLOSES - time) / FADES, 1))
    name.Alpha, title.Alpha = light, light
  end, 0, CLOSES, CLOSES)
  TweenHelper.SetEase(show, Ease.Linear)
end

-- Under a resting mouse and under a finger that holds it, a skill tells what it does, and how the one in front likes that.
local function explainSkills(view)
  for _, slot in each(view.m_skillInfoGrid.Owner.Children) do
    local function explain()
      local skill = slot:GetComponent("ObjData").id
      local foe = rowOf(GameInstance.confgis.cfgMagicBaseMgr, skill).power > 0 and Battles.inRing(false)
      local above = slot.Position + Vector3.New(0, ABOVE_SKILL, 0)
      GameInstance.signals.commanUI.Show:Dispatch(EUIPanel.eFightUITipMagic, { skill, foe and foe.m_idEudType or 0, above })
    end
    local listener = EventListener.Get(slot:Find("Button"))
    listener.onLongPress = explain
    listener.TooltipShown = function(_, isShown)
      if isShown then explain() else GameInstance.signals.commanUI.Hide:Dispatch(EUIPanel.eFightUITipMagic) end
    end
  end
end

-- Windows of one template: each view finds its own words.
local function definePlainWindows()
  for id in pairs(PLAIN) do GameInstance.ui:RegiestUI(id, "PlainWindowMediator", EUIAnchor.eCenter, 0) end
  PlainWindow = {
    Init = function(object)
      local view = object:GetComponent("UILuaView")
      local words = PLAIN[view.PanelKey]
      object:Find("Sheet/Ribbon/Caption"):GetComponent("Label").Text = text(words[1])
      object:Find("Sheet/Words"):GetComponent("Label").Text = text(words[2])
      view:SetClick(object:Find("Sheet/Close"), function() GameInstance.signals.commanUI.Hide:Dispatch(view.PanelKey) end)
    end,
  }
end

function BattleWindows.start()
  defineMenu()
  definePlainWindows()
  GameInstance.signals.commanUI.OnShow:AddListener(foldSurrender)
  GameInstance.signals.commanUI.OnShow:AddListener(explainAbility)
  GameInstance.signals.commanUI.OnShow:AddListener(introduceTrainer)

  LuaFightHeadTopView = {
    Init = function(object) BattleWindows.counter = object:GetComponent("FightHeadTopView") end,
  }
  LuaFightHeadTopMediator = {
    OnShow = function() BattleWindows.counter.m_AllRound.Text = text(LAST_ROUND, GameInstance.model.battle.maxRound) end,
  }

  LuaFightMagicView = {
    Init = function(object) explainSkills(object:GetComponent("FightMagicView")) end,
  }

  -- The newer screen leaves the names of those in front to scripts.
  local combatants = {}
  LuaFightRoleInfoView = {
    Init = function(object) combatants[object:GetComponent("FightRoleInfoView").m_Pos] = object end,
    AppearBattleObj = function(side, id)
      local stray = GameInstance.model.battle:GetBattleObjectByID(id)
      combatants[side]:Find("Block/Info/Who"):GetComponent("Label").Text =
        "[" .. stray.TeamColor .. "]" .. stray.Name .. "[-] " .. text(LEVEL, stray.Level)
    end,
  }

  -- The name stands over what the buff does.
  LuaFightTipBuffView = {
    GetBuffDes = function(buff)
      local row = buff.cfgBuffBase
      local isStage = row.sort == 200
      local stage = isStage and (row.level <= 100 and "+" or "-") .. row.level % 100 or ""
      return "[FFC857]" .. row.name .. stage .. "[-]\n" .. StringHelper.ParseText(row.description)
    end,
  }

  -- While a round plays, the sky belongs to who flies, and to lanterns and bubbles: they came up behind it.
  local signals = GameInstance.signals.battle
  signals.battlePhasePlay:AddListener(function() signals.setFightUIAction:Dispatch(COUNTER, false) end)
  signals.battlePhaseStart:AddListener(function() signals.setFightUIAction:Dispatch(COUNTER, true) end)

  -- Answers mostly come at once. Only who waits longer sees a sign of it.
  local sign
  LuaFightUIView = {
    Init = function(object) sign = object:Find("Waiting/Spinner"):GetComponent("AlphaTween") end,
  }
  local function waitUnseen()
    if not alive(sign) then return end
    sign:ResetToBeginning()
    sign:PlayForward()
  end
  signals.battleShowEnd:AddListener(waitUnseen)
  signals.sendOrderCom:AddListener(waitUnseen)

  -- The server has told by now what the last round used up.
  signals.battlePhaseStart:AddListener(function()
    GameInstance.signals:GetSignal("BattleBagSignal", "ItemChange"):Dispatch({})
  end)
end

return BattleWindows
