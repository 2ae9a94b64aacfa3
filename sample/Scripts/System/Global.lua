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
