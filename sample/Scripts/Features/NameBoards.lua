-- The boards above players, people and strays. The client copies the template of each kind and names the copy after its owner.

local Goals = require "Features.Goals"
local People = require "Features.People"

local NameBoards = {}

local PERSON = 2
local LEVEL, CALLING_AND_LEVEL = 506047, 508032

NameBoard = {}

-- The hero knows his own name, and companions are known by their looks: where many meet, names would cover each other.
function NameBoard.Show(board, id, owner)
  if not owner then return end
  local isCompanion = owner.ObjectType == EObjectType.Eudemon and not GameInstance.model.battle.IsBattleIng
  board:Find("2D/Name"):GetComponent("Label").Text = (isCompanion or owner.ObjectType == EObjectType.MainPlayer) and "" or owner.Name
end

local things = {} -- their labels and whether one can read them, by the object's number

-- A sign or a letter box says what it is to those who come near.
function NameBoards.readThing(thing, isNear)
  local sign = things[thing.ID]
  if not sign or sign.isRead == isNear or not alive(sign.name) then return end
  sign.isRead, sign.name.Text = isNear, isNear and thing.Name or ""
end

-- What somebody is, and how strong, if he fights.
local function calling(person)
  local level = Goals.levelOf(person.KindIndex)
  if not level then return person.NickName end
  return person.NickName == "" and text(LEVEL, level) or text(CALLING_AND_LEVEL, person.NickName, level)
end

local function describe(board)
  local id = tonumber(board.Owner.Name)
  local person = id and GameInstance.objectManager:GetNpc(id)
  if not person then return end
  if People.isUnseen(person) then person.visible = false end
  local name = board.Owner:Find("2D/Name"):GetComponent("Label")
  local isThing = People.isThing(person)
  things[id] = isThing and { name = name, isRead = false } or nil
  name.Text = isThing and "" or person.Name
  -- What belongs to the scenery throws its own shadow.
  if isThing then person.ObjectModel.mainModel.VisibleProject = false end
  board.Owner:Find("2D/Calling"):GetComponent("Label").Text = calling(person)
  local sign = People.sign(person.KindIndex)
  board:SetNpcHead(sign)
  -- The name and the sign above somebody are as good to click as himself.
  name.Owner:GetComponent("BoxCollider").Size = Vector3.New(name.PrintedSize.x, name.Height, 0)
  board.Owner:Find("2D/Use"):GetComponent("BoxCollider").Enabled = sign ~= ""
  for _, part in ipairs { "2D/Name", "2D/Use" } do
    EventListener.Get(board.Owner:Find(part)).Clicked = function() person:QVOnMouseUpAsButton(0) end
  end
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
