-- The player's bag. The client keeps what the server sends; this shows it in pockets.

local Battles = require "Features.Battles"
local Goods = require "Features.Goods"
local Strays = require "Features.Strays"

local Bag = {}

local PANEL, POCKETS = 130, 30 -- as many show at once
local HOARHARE = 300012 -- counts what is in it; in a battle the stray in the ring asks
local TO_USE_IN_BATTLE = 2

-- What the pockets hold, from 1 on: in a battle only what can be used there.
local shown = {}
local isForBattle = false

local function itemOf(pocket)
  return shown[pocket:GetData()]
end

BagPocket = {}

-- A click uses the thing in a battle, so there is another way to read about it.
function BagPocket.Init(pocket)
  pocket.Owner:GetComponent("UIEventListener").onLongPress = function()
    local item = itemOf(pocket)
    if item then Goods.tip:open(item.nModelId) end
  end
end

function BagPocket.SetData(pocket)
  local item, goods = itemOf(pocket), pocket.Owner:Find("Goods")
  goods:SetActive(item ~= nil)
  if item then
    local icon = goods:GetComponent("QVGoods")
    icon.ItemType = item.nModelId
    icon.CustomOwnNum = item.nAmount
    icon.bShowOwnNum = item.nAmount > 1
  end
  pocket.Owner:Find("Chosen"):SetActive(pocket.Selected and item ~= nil)
end

function BagPocket.SetSelected(pocket)
  pocket.Owner:Find("Chosen"):SetActive(pocket.Selected and itemOf(pocket) ~= nil)
end

function BagPocket.OnClickHandler(pocket)
  local item = itemOf(pocket)
  if not item then return end
  if isForBattle then
    GameInstance.signals:GetSignal("BattleBagSignal", "UseGoods"):Dispatch({ item.nId, item.nModelId })
  else
    Goods.tip:open(item.nModelId)
  end
end

function Bag.start()
  -- The client's own view of the bag, for those who look for skill books.
  GameInstance.ui:RegiestUI(EUIPanel.eMagicBag, MagicBagMediator.New(), EUIAnchor.eCenter, 0)

  local panel = Panel.define("ItemBag", { id = PANEL, anchor = EUIAnchor.eCenter })
  Bag.panel = panel

  function panel:onCreate()
    self:click("Window/Close", self.close)
    self.pockets = QVList("")
    self:part("Window/Pockets/View/Grid", "QVGrid"):SetDataProvider(self.pockets)
  end

  function panel:onShow(_, purpose)
    Goods.tip:prepare()
    isForBattle = purpose == TO_USE_IN_BATTLE
    shown = {}
    local bag, sum = GameInstance.model.bag, 0
    for index = 0, bag:GetItemsCount() - 1 do
      local item = bag:GetItemByIndex(index)
      if not isForBattle or GameInstance.confgis.cfgMagicBaseMgr:GetConfig(item.nModelId) then
        shown[#shown + 1] = item
        sum = sum + item.nAmount
      end
    end
    local kinds = #shown
    self.pockets:Clear()
    -- Whole rows, always a few of them empty.
    for pocket = 1, math.max(POCKETS, math.ceil((kinds + 6) / 6) * 6) do self.pockets:Add(pocket) end
    self:find("Window/Pockets/Bar"):SetActive(self.pockets:getCount() > POCKETS)
    self:part("Window/Pockets/View", "ScrollView"):ResetPosition()
    self:setText("Window/Keeper/Sum", kinds > 0 and text(504002, kinds, sum) or "")
    self:setText("Window/Keeper/Bubble/Words", text(kinds == 0 and 504003 or isForBattle and 506070 or 504004))
    local fighter = isForBattle and Battles.inRing(true)
    self:showModel("Window/Keeper/Model", fighter and Strays.row(fighter.m_idEudType).lookface_id or HOARHARE)
  end

  function panel:onHide()
    Goods.tip:close()
  end

  function panel:showMovie()
    return self:unfold("Window")
  end
end

return Bag
