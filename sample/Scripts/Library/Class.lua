-- Classes with one parent:
--   local Wolf = class(Creature)
--   function Wolf:init(name) Creature.init(self, name) end
--   local wolf = Wolf("Greytail")

local function create(class, ...)
  local object = setmetatable({}, class)
  if class.init then object:init(...) end
  return object
end

return function(parent)
  local class = {}
  class.__index = class
  return setmetatable(class, { __index = parent, __call = create })
end
