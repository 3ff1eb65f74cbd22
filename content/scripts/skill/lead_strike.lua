-- Lead-in skill: strikes at battle start, before anyone has moved.
local rules, skill = require("common.rules"), require("common.skill")

return function(_, _, legion, _, _, _, _, _, _, _, _, strength)
  local line = bl_getStartGrid(legion)
  skill.atStart(legion, function(gunner)
    bli_legionsForeach(line, not bl_getPlayer(gunner), function(target) rules.hit(gunner, target, strength) end)
  end)
end
