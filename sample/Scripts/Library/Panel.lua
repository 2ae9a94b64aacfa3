-- Windows written as scripts. A panel is a table named like its template; the client calls its hooks:
--
--   local Shop = Panel.define("ShopPanel", { id = 132, anchor = EUIAnchor.eCenter })
--
--   function Shop:onCreate()            -- once, when the template has been copied
--     self:click("Close", self.close)
--   end
--
--   function Shop:onShow(page)          -- with the arguments of each show
--     self:setText("Title", "Page " .. page)
--   end
--
-- Paths lead from the panel's own object through its children: "Body/Title".

local Panel = {}
local Methods = {}
Methods.__index = Methods

function Panel.define(name, options)
  local panel = setmetatable({ id = options.id }, Methods)

  -- The view's hooks carry the template's name, the mediator's a name of their own.
  _G[name] = {
    Init = function(object)
      panel.object = object
      if panel.onCreate then panel:onCreate() end
    end,
    Show = function(...)
      if panel.onShow then panel:onShow(...) end
    end,
    Hide = function()
      if panel.onHide then panel:onHide() end
    end,
  }
  GameInstance.ui:RegiestUI(options.id, name .. "Mediator", options.anchor, options.mode or 0)
  return panel
end

function Methods:find(path)
  return self.object:Find(path) or error(self.object.Name .. " has no child '" .. path .. "'", 2)
end

-- A component of a child, by its class name.
function Methods:part(path, component)
  return self:find(path):GetComponent(component)
end

function Methods:setText(path, text)
  self:part(path, "Label").Text = text
end

-- Calls a method of the panel when a child is clicked.
function Methods:click(path, method)
  self.object:GetComponent("UILuaView"):SetClick(self:find(path), function() method(self) end)
end

function Methods:open(...)
  GameInstance.signals.commanUI.Show:Dispatch(self.id, { ... })
end

function Methods:close()
  GameInstance.signals.commanUI.Hide:Dispatch(self.id)
end

return Panel
