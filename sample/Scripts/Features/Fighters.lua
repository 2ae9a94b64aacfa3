-- Which stray fights: the first one, another for a fallen one, or a change of mind.

local Strays = require "Features.Strays"

local Fighters = {}

local FIRST, REPLACE = 1, 2
local TITLES = { [1] = 506040, [2] = 506041, [4] = 506042 }
local SEND, IS_FIGHTING, IS_TIRED = 506043, 506044, 506045
local LEVEL = 506047
local CALL_OUT = 2
local ON_STAGE = 4
local PLACES, SKILLS = 6, 4
-- What its kind is good at. How far a stray has grown is the server's affair.
local FIGURES = { Strength = "atk", Guard = "def", Spirit = "spatk", Calm = "spdef", Speed = "speed" }

local function battle()
  return GameInstance.model.battle
end

local function isFighting(stray)
  return stray.IsOnBattleEnabled == ON_STAGE and stray.Hp > 0
end

local function callOut(stray)
  local order = CS_EudemonOrder()
  order.nAction, order.ucBout, order.idOwner, order.idCallOutEud = CALL_OUT, battle().curRoundID, battle().cacheBattleObject.heroId, stray.ID
  GameClient.SendEudemonOrder(order)
end

function Fighters.start()
  local panel = Panel.define("ChooseFighter", { id = 196, anchor = EUIAnchor.eCenter })

  function panel:onCreate()
    self:click("Window/Close", self.close)
    self:click("Window/Chosen/Send", self.send)
    for place = 0, PLACES - 1 do
      self:click("Window/Strays/Grid/Card" .. place, function() self:choose(self.strays[place]) end)
    end
  end

  function panel:onShow(modes)
    self.mode, self.strays = modes[0], battle():GetHeroListData()
    self:setText("Window/Ribbon/Caption", text(TITLES[self.mode]))
    -- Somebody must fight, so only a change of mind can be dropped.
    self:find("Window/Close"):SetActive(self.mode ~= FIRST and self.mode ~= REPLACE)
    local first
    for place = 0, PLACES - 1 do
      local stray = place < #self.strays and self.strays[place] or nil
      self:showCard("Window/Strays/Grid/Card" .. place, stray)
      if stray and not first and stray.Hp > 0 and not isFighting(stray) then first = stray end
    end
    self:part("Window/Strays/Grid", "Grid"):Reposition()
    self:choose(first or #self.strays > 0 and self.strays[0] or nil)
  end

  function panel:showCard(card, stray)
    self:find(card):SetActive(stray ~= nil)
    if not stray then return end
    local kind = Strays.row(stray.m_idEudType)
    self:part(card .. "/Picture", "Sprite").SpriteName = tostring(kind.icon_id)
    self:part(card .. "/Picture", "Sprite").Gray = stray.Hp <= 0
    self:setText(card .. "/Name", stray.Name)
    self:setText(card .. "/Level", text(LEVEL, stray.Level))
    for part, attribute in pairs { First = kind.attr_1, Second = kind.attr_2 } do
      local row = GameInstance.confgis.cfgEudemonAttrMgr:GetConfig(attribute)
      self:find(card .. "/" .. part):SetActive(row ~= nil)
      if row then self:part(card .. "/" .. part, "Sprite").SpriteName = tostring(row.icon_id) end
    end
    local left = stray.MaxHp > 0 and stray.Hp / stray.MaxHp or 0
    self:part(card .. "/Health", "ProgressBar").Value = left
    self:part(card .. "/Health/Fill", "Sprite").SpriteName = left > 0.5 and "150025" or left > 0.2 and "150061" or "150059"
    self:setText(card .. "/Health/Number", stray.Hp .. " / " .. stray.MaxHp)
  end

  function panel:choose(stray)
    self.chosen = stray
    self:find("Window/Chosen"):SetActive(stray ~= nil)
    if not stray then return end
    for place = 0, math.min(#self.strays, PLACES) - 1 do
      self:find("Window/Strays/Grid/Card" .. place .. "/Chosen"):SetActive(self.strays[place].ID == stray.ID)
    end
    self:showModel("Window/Chosen/Model", stray.ModelId)
    local kind = Strays.row(stray.m_idEudType)
    for line, figure in pairs(FIGURES) do self:setText("Window/Chosen/" .. line .. "/Value", tostring(kind[figure])) end
    local skills = GameInstance.model.battleMagic:GetMagicList(stray.ID)
    for line = 0, SKILLS - 1 do
      local place = "Window/Chosen/Skill" .. line
      local skill = skills and line < skills.Count and skills:get_Item(line) or nil
      self:find(place):SetActive(skill ~= nil)
      if skill then
        local row = rowOf(GameInstance.confgis.cfgMagicBaseMgr, skill.idMagicType)
        self:part(place .. "/Picture", "Sprite").SpriteName = tostring(row.icon_id)
        self:setText(place .. "/Name", row.name)
        self:setText(place .. "/Uses", tostring(skill.ucMaxUseTimes - skill.ucCurUseTimes))
      end
    end
    self.canFight = stray.Hp > 0 and not isFighting(stray)
    self:part("Window/Chosen/Send", "Button").IsEnabled = self.canFight
    self:setText("Window/Chosen/Send/Caption", text(stray.Hp <= 0 and IS_TIRED or isFighting(stray) and IS_FIGHTING or SEND))
  end

  function panel:send()
    if not self.canFight then return end
    self:close()
    if self.mode == FIRST then
      GameClient.SendFirstEudemon(self.chosen.ID, 0, 0)
    else
      callOut(self.chosen)
    end
  end

  function panel:showMovie()
    return self:unfold("Window")
  end
end

return Fighters
