-- Whoever lies in wait does so before the armies meet; later the enemy's scouts would not matter.
local rules = require("common.rules")

return function(_, _, legion, _, _, _, seconds, _, _, _, _, strength)
  bl_ambush(legion, seconds, function(target) rules.hit(legion, target, strength) end)
end
