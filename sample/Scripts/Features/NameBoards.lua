-- The boards above players, people and strays. The client copies the template of each kind and names the copy after its owner.

local People = require "Features.People"

local NameBoards = {}

local PERSON = 2

NameBoard = {}

-- Strays are smaller than their keepers, and so are their names. The hero knows his own, which would cover whom he speaks to.
function NameBoard.Show(board, id, owner)
  if not owner then return end
  local name = board:Find("2D/Name"):GetComponent("Label")
  name.Text = owner.ObjectType == EObjectType.MainPlayer and "" or owner.Name
  if owner.ObjectType == EObjectType.Eudemon then name.FontSize, name.Color = 14, Color.New(0.8, 0.95, 0.75, 1) end
end

local function describe(board)
  local id = tonumber(board.Owner.Name)
  local person = id and GameInstance.objectManager:GetNpc(id)
  if not person then return end
  board.Owner:Find("2D/Name"):GetComponent("Label").Text = person.Name
  board.Owner:Find("2D/Calling"):GetComponent("Label").Text = person.NickName
  local sign = People.sign(person.KindIndex)
  board:SetNpcHead(sign)
  -- The sign above somebody is as good to click as himself.
  local use = board.Owner:Find("2D/Use")
  use:GetComponent("BoxCollider").Enabled = sign ~= ""
  EventListener.Get(use).Clicked = function() person:QVOnMouseUpAsButton(0) end
end

function NameBoards.start()
  local function register(panel, kind)
    GameInstance.ui:RegiestHeadUI(panel, "NameBoardMediator", kind, EUIAnchor.eCenter, 0)
  end
  register(EUIPanel.ePlayerHead, EObjectType.MainPlayer)
  register(PERSON, EObjectType.Npc)
  -- Combatants ask for theirs by its number, in battles of more than two teams.
  register(EUIPanel.eBattleCharacterHead, EObjectType.Eudemon)
  GameInstance.objectManager:SetHeadPanel(EObjectType.OtherPlayer, EUIPanel.ePlayerHead)
  GameInstance.objectManager:SetHeadPanel(EObjectType.Eudemon, EUIPanel.ePlayerHead)
  GameInstance.signals.commanUI.OnShow:AddListener(describe)
end

return NameBoards
