-- Functions that every script may use.

class = require "Library.Class"
Panel = require "Library.Panel"
Packets = require "Library.Packets"

-- The stack of the calling script, for error reports.
function traceback(message)
  return debug.traceback(message, 2)
end

-- True for an object of the client that has not been destroyed.
function alive(object)
  return object ~= nil and not object.IsDestroyed
end

-- Walks a list or an array of the client, which counts from 0:
--   for index, skill in each(creature.Skills) do ... end
function each(list)
  local index = -1
  return function()
    index = index + 1
    if index < #list then return index, list[index] end
  end
end

-- A text in the player's language, with what belongs into its places: text(502121, level).
function text(id, ...)
  return StringHelper.Format(StringHelper.GetCfgStringContent(id), { ... })
end

-- A row of a table. Of what only the server knows yet there is a question mark, and nothing else.
local unknown = setmetatable({ name = "?", desc = "", description = "", description1 = "", description2 = "" }, { __index = function() return 0 end })

function rowOf(rows, id)
  return rows:GetConfig(id) or unknown
end

-- Panels are laid out for 1138 by 640 units. This keeps a widget at its distance from the sides of other screens;
-- the anchors count from the upper left corner, three to a row.
function GlobalFunction_ResetPositionBaseOnScreenSize(anchor, _, widget)
  if not alive(widget) then return end
  local screen = GameInstance.Adapt
  local right, up = anchor % 3 - 1, 1 - math.floor(anchor / 3)
  local place = widget.Owner.LocalPosition
  place.x = place.x + right * (screen.UI_Width - 1138) / 2
  place.y = place.y + up * (screen.UI_Height - 640) / 2
  widget.Owner.LocalPosition = place
end

-- The picture of a player's portrait.
function GetPlayerHead(head)
  local row = GameInstance.confgis.cfgHeadIconMgr:GetConfig(head)
  return row and tostring(row.icon_id) or "0"
end

-- The icon of a creature: picture, name and elements. Models have no pictures of their own, and no icon of this world shows the creature's power.
LuaEudemonObjWidget = {}

function LuaEudemonObjWidget.SetWidget(widget, id, kind, atlas, icon, _, shows_id)
  widget:SetID(id)
  widget:IsShowID(shows_id)
  widget:SetIdType(kind)
  local row = GameInstance.confgis.cfgEudemonBaseMgr:GetConfig(kind)
  local picture = row and row.icon_id or icon
  widget:SetIcon(picture)
  if widget.m_Icon then GameInstance.mgrs.uiDynamicAtlas:SetSprite(widget.m_Icon, atlas, tostring(picture)) end
  if not row then return end
  widget:SetName(row.name)
  widget:SetAttrSprite(row.attr_1, row.attr_2)
end
