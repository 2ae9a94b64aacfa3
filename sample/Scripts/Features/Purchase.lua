-- How often a player wants what a shop offers, and the order itself.

local Goods = require "Features.Goods"

local Purchase = {}

local PANEL = 1205
local MOST = 99 -- at once
local REWARD = 2004 -- sound
local OK = 401011

local function purse(currency)
  return currency == 1 and GameInstance.hero.GameMoney or GameInstance.hero.RealMoney
end

-- How often it can be bought, and the text that says why not more often.
local function limit(offer)
  local room = math.floor((Goods.row(offer.param).amount_limit - Goods.owned(offer.param)) / offer.goods_num)
  local affordable = math.floor(purse(offer.costtype) / offer.price)
  if affordable < room then return math.min(affordable, MOST), affordable > 0 and 504069 or 504062 end
  return math.min(math.max(room, 0), MOST), 504063
end

function Purchase.canPay(offer)
  return purse(offer.costtype) >= offer.price
end

function Purchase.ask(offer)
  Purchase.offer = offer
  Purchase.panel:open()
end

-- The price is gone, so the goods are here.
function Purchase.paid()
  local order = Purchase.order
  if not order or purse(order.offer.costtype) ~= order.rest then return end
  Purchase.order = nil
  Purchase.panel:close()
  -- A battle's quick lantern counts them, too.
  GameInstance.signals:GetSignal("BattleBagSignal", "ItemChange"):Dispatch({})
  GameInstance.audioMgr:PlayAudio(REWARD, false, false, false)
  PopupHelper.FloatWord(text(504065, order.offer.goods_num * order.times, StringHelper.ParseText(Goods.row(order.offer.param).name)))
end

-- Bag and purse are back after a broken line. Nothing is asked for again: it may have been taken.
function Purchase.lookBack()
  local keeper, draw = GameInstance.hero.ID, GameInstance.model.luckyDraw
  if Purchase.order and Purchase.order.keeper == keeper or draw.Payer == keeper then
    PopupHelper.AlertWithText(text(504068), text(OK), "", nil, nil, true)
  end
  Purchase.order, draw.Payer = nil, 0
  Purchase.panel:close()
end

function Purchase.start()
  GameInstance.signals.engine.LoginSuccess:AddListener(Purchase.lookBack)
  -- What the hero has of each currency is announced under these.
  Purchase.purses = { EAttrObjects.GameMoney, EAttrObjects.RealMoney }
  local panel = Panel.define("Purchase", { id = PANEL, anchor = EUIAnchor.eCenter })
  Purchase.panel = panel

  function panel:onCreate()
    self:click("Window/Close", self.close)
    self:click("Window/Fewer", function() self:choose(self.times - 1) end)
    self:click("Window/More", function() self:choose(self.times + 1) end)
    self:click("Window/Buy", self.buy)
    self:part("Window/Coin", "QVGoods").GoodsType = QVGoods_EGoodsType.eCurrency
    for _, key in ipairs(Purchase.purses) do GameInstance.hero:AddAttrListener(key, Purchase.paid) end
  end

  function panel:onShow()
    local offer = Purchase.offer
    local row = Goods.row(offer.param)
    local icon = self:part("Window/Goods", "QVGoods")
    icon.ItemType = offer.param
    icon.CustomOwnNum = offer.goods_num
    icon.bShowOwnNum = offer.goods_num > 1
    self:setText("Window/Name", row.name)
    self:part("Window/Name", "Label").Color = Goods.color(offer.param)
    self:setText("Window/About", row.description1)
    self:part("Window/Coin", "QVGoods").ItemType = offer.costtype
    self:choose(1)
  end

  function panel:choose(times)
    local most, reason = limit(Purchase.offer)
    self.times = math.max(math.min(times, most), 1)
    self:setText("Window/Times", tostring(self.times))
    self:setText("Window/Price", tostring(Purchase.offer.price * self.times))
    self:setText("Window/Reason", self.times >= most and most < MOST and text(reason) or "")
    self:part("Window/Fewer", "Button").IsEnabled = self.times > 1
    self:part("Window/More", "Button").IsEnabled = self.times < most
    self:part("Window/Buy", "Button").IsEnabled = most > 0
  end

  function panel:buy()
    local offer = Purchase.offer
    Purchase.order = { keeper = GameInstance.hero.ID, offer = offer, times = self.times, rest = purse(offer.costtype) - offer.price * self.times }
    GameClient.SendBuy(offer.shop_type, offer.grid, self.times)
    -- The window waits for the goods: on a slow line one would order them again.
    for _, button in ipairs { "Fewer", "More", "Buy" } do self:part("Window/" .. button, "Button").IsEnabled = false end
  end

  function panel:showMovie()
    return self:unfold("Window")
  end
end

return Purchase
