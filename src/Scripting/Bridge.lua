-- Runs once in every new state, before any script. It closes what scripts must not reach and returns
-- the functions that the C# side calls. A C# function never raises an error itself: it returns FAILED
-- and a message, and the functions here raise it, so that no error ever jumps over a C# frame. A message that
-- names its line already comes with a level of 0, so that no further line is put before it.
local FAILED, budget, read, write = ...

local error, getmetatable, rawget, rawset, select, setmetatable, tostring, type =
  error, getmetatable, rawget, rawset, select, setmetatable, tostring, type
local getinfo, sethook, traceback = debug.getinfo, debug.sethook, debug.traceback
local compile, concat, pcall = load, table.concat, pcall

local function checked(caller, first, message, level, ...)
  if first == FAILED then error(message, level or caller) end
  return first, message, level, ...
end

-- For functions with at most one result, which are nearly all.
local function wrap(call)
  return function(...)
    local result, message, level = call(...)
    if result == FAILED then error(message, level or 2) end
    return result
  end
end

local function wrapMany(call)
  return function(...)
    return checked(2, call(...))
  end
end

-- Native modules -------------------------------------------------------------------------------

local modules = {
  lpeg = require "lpeg",
  cjson = require "cjson",
  cjson_safe = require "cjson.safe",
  bit = bit,
}

for _, name in ipairs { "pb", "protobuf_c" } do
  modules[name] = setmetatable({}, {
    __index = function(_, key)
      return function()
        error(name .. "." .. tostring(key) .. ": this client has no protocol-buffer module", 2)
      end
    end,
  })
end

-- What scripts may not reach -------------------------------------------------------------------

local function keepOnly(library, names)
  local kept = {}
  for _, name in ipairs(names) do kept[name] = library[name] end
  for name in pairs(library) do library[name] = nil end
  for name, value in pairs(kept) do library[name] = value end
end

jit.off() -- a compiled loop never reaches the hook that stops endless ones
keepOnly(jit, { "version" })
keepOnly(io, {})
keepOnly(os, { "clock", "date", "difftime", "time" })
keepOnly(debug, { "getinfo", "traceback" })
keepOnly(package.preload, {})
keepOnly(package, { "loaded", "loaders", "preload", "seeall" })
keepOnly(package.loaded, {
  "_G", "coroutine", "debug", "math", "os", "package", "string", "table",
})
io, jit, newproxy, string.dump = nil, nil, nil, nil

for name, module in pairs(modules) do
  package.loaded[name] = module
  _G[name] = module
end
package.loaded["cjson.safe"] = modules.cjson_safe

-- Files come from the script folders alone, and only as text.

function load(chunk, name, _, environment)
  if environment == nil then return compile(chunk, name, "t") end
  return compile(chunk, name, "t", environment)
end

function loadstring(text, name)
  return compile(text, name, "t")
end

function loadfile(name)
  local text, path = checked(3, read(name))
  if not text then return nil, "cannot read " .. tostring(name) end
  return compile(text, "@" .. path, "t")
end

function dofile(name)
  local run, message = loadfile(name)
  if not run then error(message, 2) end
  return run()
end

package.loaders = {
  function(name)
    return package.preload[name] or "\n\tno field package.preload['" .. name .. "']"
  end,
  function(name)
    local text, path = checked(3, read(name))
    if not text then return "\n\tno script file for '" .. name .. "'" end
    local run, message = compile(text, "@" .. path, "t")
    if not run then error(message, 0) end
    return run
  end,
}

function print(...)
  local texts = {}
  for index = 1, select("#", ...) do texts[index] = tostring((select(index, ...))) end
  checked(3, write(concat(texts, "\t")))
end

-- Endless scripts ------------------------------------------------------------------------------

-- Once the budget is spent every further instruction raises the error again, so that a loop which
-- catches errors ends too. The C# side sets the long interval again when it has control back.
local function watch()
  if not budget() then return end
  local place = getinfo(2, "Sl")
  sethook(watch, "", 1)
  error(budget(place.short_src .. ":" .. place.currentline .. ": the script runs without end"), 0)
end
sethook(watch, "", 100000)

-- Classes --------------------------------------------------------------------------------------

-- A class's members are looked up once, when a script first names them. `find` answers with
--   "call", function, hasManyResults | "value", getter, setter | "fixed", value | nothing
local function newMembers(className, find, takesOwnFields)
  local fixed, getters, setters = {}, {}, {}

  local function learn(key)
    local kind, first, second = find(key)
    if kind == FAILED then error(first, second or 3) end
    if kind == "call" then
      fixed[key] = (second and wrapMany or wrap)(first)
    elseif kind == "fixed" then
      fixed[key] = first
    elseif kind == "value" then
      getters[key], setters[key] = first or false, second or false
    end
    return kind
  end

  local function index(self, key)
    local value = fixed[key]
    if value ~= nil then return value end
    local getter = getters[key]
    if getter then
      local result, message, level = getter(self)
      if result == FAILED then error(message, level or 2) end
      return result
    end
    if type(key) == "number" then
      return index(self, "Item")(self, key)
    end
    if getter == nil and learn(key) then return index(self, key) end
    error(className .. " has no readable member '" .. tostring(key) .. "'", 2)
  end

  local function assign(self, key, value)
    local setter = setters[key]
    if setter then
      local result, message, level = setter(self, value)
      if result == FAILED then error(message, level or 2) end
    elseif type(key) == "number" then
      return index(self, "SetItem")(self, key, value)
    elseif setter == nil and fixed[key] == nil and learn(key) then
      return assign(self, key, value)
    elseif takesOwnFields then
      rawset(self, key, value)
    else
      error(className .. " has no writable member '" .. tostring(key) .. "'", 2)
    end
  end

  return index, assign
end

-- The metatable of all objects of one class.
local function newMetatable(className, find, release, equals, compare, describe, count)
  local index, assign = newMembers(className, find)
  local equal, order, length = wrap(equals), wrap(compare), wrap(count)
  local text = wrap(describe)
  return {
    __index = index,
    __newindex = assign,
    __call = function(self, ...) return index(self, "Invoke")(self, ...) end,
    __eq = equal,
    __lt = function(a, b) return order(a, b) < 0 end,
    __le = function(a, b) return order(a, b) <= 0 end,
    __len = length,
    __tostring = text,
    __concat = function(a, b) return tostring(a) .. tostring(b) end,
    __gc = release,
    __metatable = className,
  }
end

-- The table by which scripts name a class: static members, constructors by New or by a call.
local function newClass(className, find)
  -- Scripts may add functions of their own beside the class's members.
  local index, assign = newMembers(className, find, true)
  return setmetatable({}, {
    __index = index,
    __newindex = assign,
    __call = function(self, ...) return index(self, "New")(...) end,
    __tostring = function() return className end,
    __metatable = className,
  })
end

-- Services for the C# side ---------------------------------------------------------------------

-- Turns any error value into its text and the stack that led to it.
local function describeError(problem)
  if type(problem) == "table" and getmetatable(problem) == FAILED then return problem end
  local text = type(problem) == "string" and problem or nil
  if not text and problem ~= nil then
    local known, shown = pcall(tostring, problem)
    text = known and shown or nil
  end
  return setmetatable({ text or "Unknown Lua Error", traceback("", 2) }, { __metatable = FAILED })
end

-- A global, or a field of tables within tables; tables on the way may fill themselves by metamethods.
local function resolve(path, last)
  local holder = _G
  for _, name in ipairs(path) do
    holder = holder[name]
    if type(holder) ~= "table" then return nil end
  end
  if holder == _G then return holder[last] end
  return rawget(holder, last)
end

return describeError, newMetatable, newClass, wrap, resolve
