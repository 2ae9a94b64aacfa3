-- The client calls New to hand over a vector and Get to take one back.

local newValue = require "Values.Parts"

local function addLengths(Vector, dot)
  Vector.Dot = dot

  function Vector:Length()
    return math.sqrt(dot(self, self))
  end

  function Vector:Normalized()
    local length = self:Length()
    return length > 0 and self / length or self
  end

  function Vector.Distance(a, b)
    return (a - b):Length()
  end
end

Vector2 = newValue("Vector2", { "x", "y" })
addLengths(Vector2, function(a, b) return a.x * b.x + a.y * b.y end)

function Vector2.New(x, y)
  return setmetatable({ x = x or 0, y = y or 0 }, Vector2)
end

function Vector2.Get(value)
  return value.x, value.y
end

Vector3 = newValue("Vector3", { "x", "y", "z" })
addLengths(Vector3, function(a, b) return a.x * b.x + a.y * b.y + a.z * b.z end)

function Vector3.New(x, y, z)
  return setmetatable({ x = x or 0, y = y or 0, z = z or 0 }, Vector3)
end

function Vector3.Get(value)
  return value.x, value.y, value.z
end

Vector4 = newValue("Vector4", { "x", "y", "z", "w" })
addLengths(Vector4, function(a, b) return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w end)

function Vector4.New(x, y, z, w)
  return setmetatable({ x = x or 0, y = y or 0, z = z or 0, w = w or 0 }, Vector4)
end

function Vector4.Get(value)
  return value.x, value.y, value.z, value.w
end
