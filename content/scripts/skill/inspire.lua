local skill, states = require("common.skill"), require("common.states")

return function(_, _, legion, _, _, _, seconds, _, _, _, _, part)
  skill.atStart(legion, function(leader) states.rally(bl_getPlayer(leader), part, seconds) end)
end
