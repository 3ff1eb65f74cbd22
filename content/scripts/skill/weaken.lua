local rules, skill, states = require("common.rules"), require("common.skill"), require("common.states")

return function(_, _, legion, id, _, _, seconds, part, _, _, _, strength)
  skill.active(legion, id, function(caster, target)
    rules.hit(caster, target, strength)
    states.change(target, StatID.atk, -part, seconds)
  end)
end
