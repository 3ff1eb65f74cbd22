local skill, states = require("common.skill"), require("common.states")

return function(_, _, legion, id, _, _, seconds, _, _, _, _, strength)
  skill.active(legion, id, function(caster, target) states.mend(caster, target, strength, seconds) end)
end
