-- A rotation. Space is left-handed: y up, z forward.

Quaternion = {}
Quaternion.__index = Quaternion

function Quaternion.New(x, y, z, w)
  return setmetatable({ x = x or 0, y = y or 0, z = z or 0, w = w or 1 }, Quaternion)
end

function Quaternion.Get(value)
  return value.x, value.y, value.z, value.w
end

-- A turn about the upright axis, the one that characters make.
function Quaternion.Turn(degrees)
  local half = math.rad(degrees) / 2
  return Quaternion.New(0, math.sin(half), 0, math.cos(half))
end

-- The second rotation comes first.
function Quaternion.__mul(a, b)
  return Quaternion.New(
    a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y,
    a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
    a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x,
    a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z)
end
