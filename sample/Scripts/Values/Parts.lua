-- Arithmetic for values that consist of named numbers, such as vectors and colours.

return function(name, fields)
  local Value = {}
  Value.__index = Value

  local function combine(calculate)
    return function(a, b)
      local result = setmetatable({}, Value)
      for _, field in ipairs(fields) do
        result[field] = calculate(
          type(a) == "number" and a or a[field],
          type(b) == "number" and b or b[field])
      end
      return result
    end
  end

  Value.__add = combine(function(a, b) return a + b end)
  Value.__sub = combine(function(a, b) return a - b end)
  Value.__mul = combine(function(a, b) return a * b end)
  Value.__div = combine(function(a, b) return a / b end)

  function Value.__unm(value)
    return value * -1
  end

  function Value.__eq(a, b)
    for _, field in ipairs(fields) do
      if a[field] ~= b[field] then return false end
    end
    return true
  end

  function Value.__tostring(value)
    local texts = {}
    for index, field in ipairs(fields) do texts[index] = tostring(value[field]) end
    return name .. "(" .. table.concat(texts, ", ") .. ")"
  end

  -- From a at 0 to b at 1.
  function Value.Lerp(a, b, share)
    return a + (b - a) * share
  end

  return Value
end
