-- What the client asks of the scripts about goods, and the tip that every item has.

local Goods = {}

local TIP = 1203
local FRAMES, GROUNDS, QUALITIES = 140200, 140210, 504040

-- By quality, from everyday things to wonders. On paper names are darker than at night.
local onNight = { "EAD3AC", "AEDBA0", "9CCBEE", "C8ADEC", "FFC96B" }
local onPaper = { "4A2F2B", "377A48", "2C66A0", "6B4BAE", "B0621A" }

local currencies = { { icon = "6201", name = 504032 }, { icon = "6202", name = 504033 } }

function Goods.row(item)
  return rowOf(GameInstance.confgis.cfgSkillBookMgr, item)
end

local function quality(item)
  return math.min(math.max(Goods.row(item).quality, 1), #onPaper)
end

function Goods.hex(color)
  local function part(at) return tonumber(color:sub(at, at + 1), 16) / 255 end
  return Color.New(part(1), part(3), part(5))
end

-- How many of a kind the bag holds.
function Goods.owned(item)
  local bag, sum = GameInstance.model.bag, 0
  for index = 0, bag:GetItemsCount() - 1 do
    local held = bag:GetItemByIndex(index)
    if held.nModelId == item then sum = sum + held.nAmount end
  end
  return sum
end

function Goods.color(item)
  return Goods.hex(onPaper[quality(item)])
end

LuaBagModel = {
  C_GetFrameIcon = function(item) return FRAMES + quality(item) end,
  C_GetFrameBgIcon = function(item) return GROUNDS + quality(item) end,
  C_GetOwnNum = Goods.owned,
  C_GetColor = Goods.color,
}

function GlobalFunction_GetCurrIcon(currency)
  return (currencies[currency] or currencies[1]).icon
end

function GlobalFunction_GetCurrName(currency)
  return text((currencies[currency] or currencies[1]).name)
end

local function defineTip()
  local tip = Panel.define("ItemTip", { id = TIP, anchor = EUIAnchor.eCenter })
  Goods.tip = tip

  function tip:onCreate()
    self.object:GetComponent("UILuaView"):SetClick(self.object, function() self:close() end)
    -- It isn't a button.
    self.object:GetComponent("QVClickAnimation").Enabled = false
  end

  function tip:onShow(item)
    if not item then return end
    local row = Goods.row(item)
    self:part("Card/Goods", "QVGoods").ItemType = item
    self:part("Card/Goods", "QVGoods").bShowOwnNum = false
    self:setText("Card/Name", row.name)
    self:part("Card/Name", "Label").Color = Goods.hex(onNight[quality(item)])
    self:setText("Card/Quality", text(QUALITIES + quality(item)))
    self:setText("Card/About", row.description1)
    self:setText("Card/Note", row.description2)
    local owned = Goods.owned(item)
    self:setText("Card/Owned", owned > 0 and text(504051, owned) or "")
    local about = self:find("Card/About")
    self:find("Card/Note").LocalPosition = about.LocalPosition - Vector3.New(0, about:GetComponent("Label").Height + 10, 0)
  end
end

function Goods.start()
  defineTip()
end

return Goods
