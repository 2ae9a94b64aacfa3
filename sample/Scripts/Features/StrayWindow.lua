-- One's own strays: what each of them is and can do, and one to choose. Who opens the window names a mode, as the client
-- does in battles; the mode's source tells who is there and what a choice means:
--
--   title       the text on the ribbon
--   caption     the text on the button
--   isForced    whether somebody must be chosen
--   strays()    a list of { id, kind, name, model, level, skills = { { id, uses } } }, and the place of who is shown first.
--               Each has `health` and `maxHealth` or a `note`, a `refusal` when it can't be chosen, perhaps a `caption` of its own
--               and words `about` it; a skill may have the `factor` with which it hits whoever is in front
--   choose(stray)

local Strays = require "Features.Strays"

local StrayWindow = { sources = {} }

local LEVEL, POWER, TRAIT = 506047, 506053, 506048
local SHOWN, SKILLS = 6, 4
-- What its kind is good at.
local FIGURES = { Strength = "atk", Guard = "def", Spirit = "spatk", Calm = "spdef", Speed = "speed" }

-- Of a kind's figure a stray has half at level 0 and all at level 20, as in the ring.
local function grown(figure, level)
  return math.floor(figure * (20 + level) / 40)
end

-- The arrow that the skill has in the ring, too.
local function arrow(factor)
  if not factor or factor == 1 then return "0" end
  if factor == 0 then return "no_effect" end
  return factor < 0.5 and "150166" or factor < 1 and "150048" or factor <= 2 and "150047" or "150167"
end

local panel

FighterCard = {}

function FighterCard.SetData(card)
  local stray = panel.strays[card:GetData()]
  local kind = Strays.row(stray.kind)
  local function part(path, component) return card.Owner:Find(path):GetComponent(component) end
  local picture, isTired = part("Picture", "Sprite"), stray.health == 0
  picture.SpriteName, picture.Gray = tostring(kind.icon_id), isTired
  part("Name", "Label").Text = stray.name
  part("Level", "Label").Text = text(LEVEL, stray.level)
  for path, attribute in pairs { First = kind.attr_1, Second = kind.attr_2 } do
    local row = GameInstance.confgis.cfgEudemonAttrMgr:GetConfig(attribute)
    card.Owner:Find(path):SetActive(row ~= nil)
    if row then part(path, "Sprite").SpriteName = tostring(row.icon_id) end
  end
  part("Note", "Label").Text = stray.note or ""
  card.Owner:Find("Health"):SetActive(stray.health ~= nil)
  if stray.health then
    local left = stray.maxHealth > 0 and stray.health / stray.maxHealth or 0
    part("Health", "ProgressBar").Value = left
    part("Health/Fill", "Sprite").SpriteName = left > 0.5 and "150025" or left > 0.2 and "150061" or "150059"
    part("Health/Number", "Label").Text = stray.health .. " / " .. stray.maxHealth
  end
  card.Owner:Find("Chosen"):SetActive(stray == panel.chosen)
end

function FighterCard.OnClickHandler(card)
  panel:choose(card:GetData())
end

-- The client's lists, which count from 0, bring the mode.
function StrayWindow.open(mode)
  panel:open({ [0] = mode })
end

function StrayWindow.close()
  panel:close()
end

function StrayWindow.start()
  panel = Panel.define("ChooseFighter", { id = 196, anchor = EUIAnchor.eCenter })

  function panel:onCreate()
    self:click("Window/Close", self.close)
    self:click("Window/Chosen/Send", function()
      if not self.chosen.refusal then self.source.choose(self.chosen) end
    end)
    self.cards = QVList("")
    self:part("Window/Strays/View/Grid", "QVGrid"):SetDataProvider(self.cards)
  end

  function panel:onShow(modes)
    if modes then self.source = StrayWindow.sources[modes[0]] end
    self:setText("Window/Ribbon/Caption", text(self.source.title))
    self:find("Window/Close"):SetActive(not self.source.isForced)
    local first
    self.strays, first = self.source.strays()
    self.cards:Clear()
    for place = 1, #self.strays do self.cards:Add(place) end
    self:find("Window/Strays/Bar"):SetActive(#self.strays > SHOWN)
    self:part("Window/Strays/View", "ScrollView"):ResetPosition()
    self:find("Window/Chosen"):SetActive(#self.strays > 0)
    if #self.strays > 0 then self:choose(first) end
  end

  function panel:choose(place)
    local stray = self.strays[place]
    self.chosen = stray
    for card = 0, #self.strays - 1 do self.cards:Updata(card) end
    local kind = Strays.row(stray.kind)
    self:showModel("Window/Chosen/Model", stray.model)
    self:setText("Window/Strays/About", stray.about or kind.desc)
    local trait = GameInstance.confgis.cfgAbilityEffectMgr:GetConfig(kind.abilities_group)
    self:setText("Window/Strays/Trait", trait and text(TRAIT, trait.name, trait.description) or "")
    for line, figure in pairs(FIGURES) do self:setText("Window/Chosen/" .. line .. "/Value", tostring(grown(kind[figure], stray.level))) end
    for line = 1, SKILLS do
      local part, skill = "Window/Chosen/Skill" .. line - 1, stray.skills[line]
      self:find(part):SetActive(skill ~= nil)
      if skill then
        local row = rowOf(GameInstance.confgis.cfgMagicBaseMgr, skill.id)
        self:part(part .. "/Picture", "Sprite").SpriteName = tostring(row.icon_id)
        self:part(part .. "/Suits", "Sprite").SpriteName = arrow(row.power > 0 and skill.factor)
        self:setText(part .. "/Name", row.name)
        self:setText(part .. "/About", row.description)
        self:setText(part .. "/Power", row.power > 0 and text(POWER) .. " " .. row.power or "")
        self:setText(part .. "/Uses", "×" .. (skill.uses or row.power_point))
      end
    end
    self:part("Window/Chosen/Send", "Button").IsEnabled = not stray.refusal
    self:setText("Window/Chosen/Send/Caption", text(stray.refusal or stray.caption or self.source.caption))
  end

  function panel:showMovie()
    return self:unfold("Window")
  end
end

return StrayWindow
