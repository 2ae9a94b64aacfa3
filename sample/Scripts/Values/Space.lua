-- Rays, boxes, and what the client reports of ray hits and touches.

Ray = {}
Ray.__index = Ray

function Ray.New(origin, direction)
  return setmetatable({ origin = origin, direction = direction }, Ray)
end

function Ray.Get(value)
  return value.origin, value.direction
end

function Ray:PointAt(distance)
  return self.origin + self.direction * distance
end

Bounds = {}
Bounds.__index = Bounds

function Bounds.New(center, size)
  return setmetatable({ center = center, size = size }, Bounds)
end

function Bounds.Get(value)
  return value.center, value.size
end

Raycast = {}

function Raycast.New(collider, point, normal, distance)
  return { collider = collider, point = point, normal = normal, distance = distance }
end

Touch = {}

function Touch.New(id, position, delta, phase)
  return { id = id, position = position, delta = delta, phase = phase }
end
