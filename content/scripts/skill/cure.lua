local rules, skill, states = require("common.rules"), require("common.skill"), require("common.states")

return function(_, _, legion, id, _, _, _, _, _, _, _, strength)
  skill.active(legion, id, function(caster, target)
    states.clear(target)
    rules.heal(caster, target, strength)
  end)
end
