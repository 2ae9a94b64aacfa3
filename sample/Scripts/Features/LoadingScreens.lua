-- The loading screens that scripts draw. The table CfgSceneLoad names their modules; each shows the screen's child of
-- that name. The client asks GetBeginChange once a frame before it lets a level load begin.

local LoadingScreens = {}

local function show(screen, name)
  for _, child in each(screen.Children) do child:SetActive(child.Name == name) end
  return screen:Find(name)
end

local function ready()
  return true
end

LoadingTurn = { GetBeginChange = ready }

function LoadingTurn.Init(screen, name, _, reconnects)
  local lantern = show(screen, name)
  lantern:Find("Text"):GetComponent("Label").Text = StringHelper.GetCfgStringContent(reconnects and 503607 or 503608)
  local fade = lantern:GetComponent("AlphaTween")
  fade:ResetToBeginning()
  fade:PlayForward()
end

LoadingPostcard = { GetBeginChange = ready }

function LoadingPostcard.Init(screen, name, talk)
  local tip = GameInstance.confgis.cfgSceneTalkMgr:GetConfig(talk)
  show(screen, name):Find("Card/Text"):GetComponent("Label").Text = tip and StringHelper.ParseText(tip.content) or ""
end

return LoadingScreens
