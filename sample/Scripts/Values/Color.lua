-- Red, green, blue and opacity, each from 0 to 1.

Color = require "Values.Parts" ("Color", { "r", "g", "b", "a" })

function Color.New(r, g, b, a)
  return setmetatable({ r = r or 0, g = g or 0, b = b or 0, a = a or 1 }, Color)
end

function Color.Get(value)
  return value.r, value.g, value.b, value.a
end

Color.White = Color.New(1, 1, 1)
Color.Black = Color.New(0, 0, 0)
