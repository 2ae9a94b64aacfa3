-- Shops list the goods of their type. A click on a card buys, one on its picture tells what it is.

local Goods = require "Features.Goods"
local Purchase = require "Features.Purchase"

local Shop = {}

local PANEL = 132
local SHELVES = 8 -- as many offers show at once

local INK, FAINT, WARNING = Goods.hex("4A2F2B"), Goods.hex("8A5F46"), Goods.hex("C4402A")

local shops = {
  { title = 504011, keeper = 210004, greeting = 503011 },
  { title = 504012, keeper = 210003, greeting = 504022 },
}

ShopCard = {}

function ShopCard.SetData(card)
  local offer = Shop.offers[card:GetData()]
  local item = Goods.row(offer.param)
  local function part(name, component) return card.Owner:Find(name):GetComponent(component) end
  local icon = part("Goods", "QVGoods")
  icon.ItemType = offer.param
  icon.CustomOwnNum = offer.goods_num
  icon.bShowOwnNum = offer.goods_num > 1
  part("Name", "Label").Text = item.name
  part("Name", "Label").Color = Goods.color(offer.param)
  part("Price", "Label").Text = tostring(offer.price)
  local coin = part("Coin", "QVGoods")
  coin.GoodsType = QVGoods_EGoodsType.eCurrency
  coin.ItemType = offer.costtype
  part("Price", "Label").Color = Purchase.canPay(offer) and INK or WARNING
  local isOpen = GameInstance.hero.Level >= offer.need_lev
  card.Owner:Find("Shade"):SetActive(not isOpen)
  -- What one has of it already, or what it takes to have it.
  local note, owned = part("Note", "Label"), Goods.owned(offer.param)
  note.Text = isOpen and (owned > 0 and text(504051, owned) or "") or text(504031, offer.need_lev)
  note.Color = isOpen and FAINT or WARNING
  EventListener.Get(icon.Owner).Clicked = ShopCard.explain
end

function ShopCard.explain(picture)
  Goods.tip:open(picture:GetComponent("QVGoods").ItemType)
end

function ShopCard.OnClickHandler(card)
  local offer = Shop.offers[card:GetData()]
  if GameInstance.hero.Level >= offer.need_lev then
    Goods.tip:close()
    Purchase.ask(offer)
  else
    Goods.tip:open(offer.param)
  end
end

function Shop.start()
  local panel = Panel.define("Shop", { id = PANEL, anchor = EUIAnchor.eCenter })
  Shop.panel = panel

  function panel:onCreate()
    self:click("Window/Close", self.close)
    self.cards = QVList("")
    self:part("Window/Shelves/View/Grid", "QVGrid"):SetDataProvider(self.cards)
    for currency, part in ipairs { "Brass", "Pearls" } do
      local coin = self:part("Window/Keeper/" .. part .. "/Coin", "QVGoods")
      coin.GoodsType = QVGoods_EGoodsType.eCurrency
      coin.ItemType = currency
      GameInstance.hero:AddAttrListener(Purchase.purses[currency], function() self:showPurse() end)
    end
  end

  function panel:showPurse()
    self:setText("Window/Keeper/Brass/Sum", tostring(GameInstance.hero.GameMoney))
    self:setText("Window/Keeper/Pearls/Sum", tostring(GameInstance.hero.RealMoney))
    for card = 0, self.cards:getCount() - 1 do self.cards:Updata(card) end
  end

  function panel:onShow(kind)
    self.kind = kind or self.kind
    Goods.tip:prepare()
    local shop = shops[self.kind] or shops[1]
    self:setText("Window/Ribbon/Caption", text(shop.title))
    self:setText("Window/Keeper/Bubble/Words", text(shop.greeting))
    Shop.offers = {}
    self.cards:Clear()
    for _, offer in each(GameInstance.confgis.cfgGoodsMgr:GetGroup(self.kind) or {}) do
      Shop.offers[#Shop.offers + 1] = offer
      self.cards:Add(#Shop.offers)
    end
    self:find("Window/Shelves/Bar"):SetActive(#Shop.offers > SHELVES)
    self:showModel("Window/Keeper/Model", shop.keeper)
    self:showPurse()
  end

  function panel:onHide()
    Goods.tip:close()
    Purchase.panel:close()
  end

  function panel:showMovie()
    return self:unfold("Window")
  end
end

return Shop
