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
-- A window that gave way to another one is shown again without arguments: it keeps what it had, or closes.
--
-- Paths lead from the panel's own object through its children: "Body/Title".

local Panel = {}
local Methods = {}
Methods.__index = Methods

-- The client's hooks, in the order in which a first show calls them, and the methods that they reach. A movie method
-- starts its movement and returns how many seconds it takes.
local viewHooks = {
  Init = function(panel, object)
    panel.object = object
    if panel.onCreate then panel:onCreate() end
  end,
  UpdateDeep = "onDepth",
  Show = "onShow",
  PlayShowMovie = "showMovie",
  Showed = "onShown",
  Hide = function(panel, ...)
    panel:hideModel()
    if panel.onHide then return panel:onHide(...) end
  end,
  PlayHideMovie = "hideMovie",
  Hided = "onHiding",
}
local mediatorHooks = { "Show", "OnCreate", "OnShow", "OnCreated", "Showed", "Hide", "OnHide" }

-- A view gets its size at the end of its first show; from these hooks on, places in the world mean what they say.
local sized = { OnCreated = true, Showed = true }

-- Set to true, every panel prints its hooks as they are called.
Panel.trace = false

local function traced(name, hook, run)
  return function(...)
    if Panel.trace then print(name .. "." .. hook) end
    if run then return run(...) end
  end
end

function Panel.define(name, options)
  local panel = setmetatable({ id = options.id }, Methods)

  -- The view's hooks carry the template's name, the mediator's a name of their own.
  local view, mediator = {}, {}
  for hook, target in pairs(viewHooks) do
    view[hook] = traced(name, hook, function(...)
      if type(target) == "function" then return target(panel, ...) end
      if panel[target] then return panel[target](panel, ...) end
    end)
  end
  for _, hook in ipairs(mediatorHooks) do
    mediator[hook] = traced(name .. "Mediator", hook, sized[hook] and function()
      if not panel.object then error("The template of panel " .. options.id .. " must begin with " .. name .. ", as its script names it", 0) end
      if panel.onPlace then panel:onPlace() end
    end)
  end
  _G[name], _G[name .. "Mediator"] = view, mediator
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

-- Has a window grow open; for showMovie, which tells how long that takes. It folds up again when the panel goes.
function Methods:unfold(path)
  self.unfolded = self:find(path)
  return TweenHelper.Unfold(self.unfolded)
end

function Methods:hideMovie()
  if self.unfolded then return TweenHelper.Fold(self.unfolded) end
end

-- Shows a living model on a texture widget until the panel hides. It fades in over what stood there before.
function Methods:showModel(path, model, effects)
  self:part(path, "TextureWidget").Alpha = 0
  TweenHelper.DOAlpha(self:find(path), 1, 0.3)
  self.model = self.model or SingleModelRTT(512, true)
  self.model:ShowModel(model, self:part(path, "TextureWidget"), 1, Vector3.New(0, 0, 5), Vector3.New(0, 205, 0),
    Vector3.New(1, 1, 1), true, EAnimName.Idle, true, 0.7, effects or 0, nil)
end

function Methods:hideModel()
  if self.model then self.model:DestoryModelRtt() end
  self.model = nil
end

-- Fetches what the panel needs, so that its first show doesn't wait.
function Methods:prepare()
  ResourceManager.LoadResource("UIPanel", self.id, nil)
end

function Methods:open(...)
  GameInstance.signals.commanUI.Show:Dispatch(self.id, { ... })
end

function Methods:close()
  GameInstance.signals.commanUI.Hide:Dispatch(self.id)
end

return Panel
