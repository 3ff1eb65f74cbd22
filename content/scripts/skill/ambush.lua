-- The ambush is set before the armies meet; set later, it would bypass the enemy's scouts.
local rules = require("common.rules")

return function(_, _, legion, _, _, _, seconds, _, _, _, _, strength)
  bl_ambush(legion, seconds, function(target) rules.hit(legion, target, strength) end)
end
