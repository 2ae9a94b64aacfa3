-- The boards above players. The client copies the template for each of them and calls these hooks with the copy.

local NameBoards = {}

NameBoard = {}

function NameBoard.Show(board, id, player)
  if player then board:Find("2D/Name"):GetComponent("Label").Text = player.Name end
end

function NameBoards.start()
  GameInstance.ui:RegiestHeadUI(EUIPanel.ePlayerHead, "NameBoardMediator", EObjectType.MainPlayer, EUIAnchor.eCenter, 0)
  GameInstance.objectManager:SetHeadPanel(EObjectType.OtherPlayer, EUIPanel.ePlayerHead)
end

return NameBoards
